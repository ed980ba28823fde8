import type { Texts } from '#/i18n/translation';

export const general: Texts<'pt', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Versão atual',
  googlePlayStore: 'Play Store',
  noAccounts: 'Não tem contas',
  noInternet: 'Sem ligação à internet!',
  openInStore: 'Abrir em {{store}}',
  requiredAppVersion: 'Versão necessária',
  unsupportedAppVersion:
    'Oh não, a sua versão da aplicação já não é suportada. Por favor, atualize para a versão mais recente para continuar a usar a aplicação.',
  camera: {
    accessCamera: "'Corvane' gostaria de aceder à câmara",
    documentFound: 'Documento detetado. Mantenha-se imóvel.',
    enableCameraAccess: 'Ative o acesso à câmara para que possa tirar fotos dos seus recibos.',
    loading: 'A carregar câmara...',
    noPermissions: 'Nenhuma permissão :(',
    searchingForDocument: 'A procurar documento...',
  },
};
