import type { Texts } from '#/i18n/translation';

export const general: Texts<'tr', 'general'> = {
  appleAppStore: 'App Store',
  currentAppVersion: 'Mevcut sürüm',
  googlePlayStore: 'Play Store',
  noAccounts: 'Hiç hesabınız yok',
  noInternet: 'İnternet bağlantısı yok!',
  openInStore: '{{store}} mağazasında aç',
  requiredAppVersion: 'Gerekli sürüm',
  unsupportedAppVersion:
    'Tüh, uygulamanın sizin kullandığınız sürümü artık desteklenmiyor. Uygulamayı kullanmaya devam etmek için lütfen en son sürüme güncelleyin.',
  camera: {
    accessCamera: "'Corvane' kameraya erişmek istiyor",
    documentFound: 'Belge bulundu. Sabit tutun.',
    enableCameraAccess:
      'Makbuzlarınızın fotoğraflarını çekebilmek için kamera erişimini etkinleştirin.',
    loading: 'Kamera yükleniyor...',
    noPermissions: 'İzin yok :(',
    searchingForDocument: 'Belge aranıyor...',
  },
};
