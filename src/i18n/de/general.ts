import type { Texts } from '#/i18n/translation';

export const general: Texts<'de', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Aktuelle Version',
  googlePlayStore: 'Play Store',
  noAccounts: 'Du hast keine Konten',
  noInternet: 'Keine Internetverbindung!',
  openInStore: 'Im {{store}} öffnen',
  requiredAppVersion: 'Erforderliche Version',
  unsupportedAppVersion:
    'Deine Version der App wird nicht mehr unterstützt. Bitte aktualisiere auf die neueste Version, um die App weiter zu nutzen.',
  camera: {
    accessCamera: "'Corvane' möchte auf die Kamera zugreifen",
    documentFound: 'Dokument gefunden. Halte still.',
    enableCameraAccess: 'Aktiviere den Kamerazugriff, damit du deine Belege fotografieren kannst.',
    loading: 'Kamera wird geladen...',
    noPermissions: 'Keine Berechtigungen :(',
    searchingForDocument: 'Dokument wird gesucht...',
  },
};
