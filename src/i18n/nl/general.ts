import type { Texts } from '#/i18n/translation';

export const general: Texts<'nl', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Huidige versie',
  googlePlayStore: 'Play Store',
  noAccounts: 'Je hebt geen rekeningen',
  noInternet: 'Geen internetverbinding!',
  openInStore: 'Openen in {{store}}',
  requiredAppVersion: 'Vereiste versie',
  unsupportedAppVersion:
    'O nee, de versie van je app wordt niet meer ondersteund. Update naar de nieuwste versie om de app te kunnen blijven gebruiken.',
  camera: {
    accessCamera: "'Corvane' wil graag toegang tot de camera",
    documentFound: 'Document gevonden. Houd stabiel.',
    enableCameraAccess: "Schakel cameratoegang in, zodat je foto's van je bonnen kunt maken.",
    loading: 'Camera laden...',
    noPermissions: 'Geen rechten :(',
    searchingForDocument: 'Document zoeken...',
  },
};
