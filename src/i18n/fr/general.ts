import type { Texts } from '#/i18n/translation';

export const general: Texts<'fr', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Version actuelle',
  googlePlayStore: 'Play Store',
  noAccounts: "Vous n'avez pas de comptes",
  noInternet: 'Pas de connexion Internet !',
  openInStore: 'Ouvrir dans {{store}}',
  requiredAppVersion: 'Version requise',
  unsupportedAppVersion:
    "Oh non, votre version de l'application n'est plus prise en charge. Veuillez effectuer une mise à jour vers la dernière version pour continuer à utiliser l'application.",
  camera: {
    accessCamera: "« Corvane » souhaite accéder à l'appareil photo",
    documentFound: 'Document trouvé. Restez immobile.',
    enableCameraAccess:
      "Activez l'accès à l'appareil photo pour pouvoir prendre des photos de vos reçus.",
    loading: "Chargement de l'appareil photo...",
    noPermissions: 'Aucune permission',
    searchingForDocument: 'Recherche de document en cours...',
  },
};
