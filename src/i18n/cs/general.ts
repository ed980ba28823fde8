import type { Texts } from '#/i18n/translation';

export const general: Texts<'cs', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Aktuální verze',
  googlePlayStore: 'Obchod Play',
  noAccounts: 'Nemáte žádné účty',
  noInternet: 'Žádné připojení k internetu!',
  openInStore: 'Otevřít {{store}}',
  requiredAppVersion: 'Požadovaná verze',
  unsupportedAppVersion:
    'Vaše verze aplikace již není podporována. Chcete-li aplikaci dál používat, aktualizujte ji prosím na nejnovější verzi.',
  camera: {
    accessCamera: 'Corvane žádá o přístup k fotoaparátu',
    documentFound: 'Doklad nalezen. Držte telefon v klidu.',
    enableCameraAccess: 'Povolte přístup k fotoaparátu, abyste mohli fotit účtenky.',
    loading: 'Načítání fotoaparátu...',
    noPermissions: 'Žádná oprávnění :(',
    searchingForDocument: 'Hledání dokladu...',
  },
};
