import type { Texts } from '#/i18n/translation';

export const general: Texts<'es', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Versión actual',
  googlePlayStore: 'Google Play Store',
  noAccounts: 'No tienes cuenta',
  noInternet: '¡Sin conexión a Internet!',
  openInStore: 'Abrir en {{store}}',
  requiredAppVersion: 'Versión requerida',
  unsupportedAppVersion:
    'Oh no, tu versión de la aplicación ya no es compatible. Por favor actualiza la app a su última versión para seguir usándola.',
  camera: {
    accessCamera: "'Corvane' desea acceder a la cámara",
    documentFound: 'Documento encontrado. Sigue quieto.',
    enableCameraAccess: 'Habilita el acceso a la cámara para que puedas sacar fotos a tus recibos.',
    loading: 'Cargando cámara...',
    noPermissions: 'Sin permisos :(',
    searchingForDocument: 'Buscando un documento...',
  },
};
