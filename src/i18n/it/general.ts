import type { Texts } from '#/i18n/translation';

export const general: Texts<'it', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Versione attuale',
  googlePlayStore: 'Play Store',
  noAccounts: 'Non ha conti',
  noInternet: 'Connessione a Internet assente!',
  openInStore: 'Apri in {{store}}',
  requiredAppVersion: 'Versione richiesta',
  unsupportedAppVersion:
    "Oh no, la sua versione dell'app non è più supportata. La preghiamo di aggiornare alla versione più recente per continuare ad utilizzare l'app.",
  camera: {
    accessCamera: "'Corvane' vorrebbe accedere alla fotocamera",
    documentFound: 'Documento rilevato. Non ti muovere.',
    enableCameraAccess:
      "Abiliti l'accesso alla fotocamera in modo da poter fotografare le sue ricevute",
    loading: 'Caricamento fotocamera...',
    noPermissions: 'Nessuna autorizzazione :(',
    searchingForDocument: 'Ricerca del documento...',
  },
};
