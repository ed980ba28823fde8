import type { Texts } from '#/i18n/translation';

export const capture: Texts<'tr', 'capture'> = {
  addDocument: 'Belge ekle',
  corners: {
    'bottom-left': 'Sol alt köşe',
    'bottom-right': 'Sağ alt köşe',
    'top-left': 'Sol üst köşe',
    'top-right': 'Sağ üst köşe',
  },
  enhance: 'İyileştir',
  flash: {
    auto: 'Flaş: otomatik',
    off: 'Flaş: kapalı',
    on: 'Flaş: açık',
  },
  rotate: 'Sola döndür',
  showDocuments_one: 'Belgeyi göster',
  showDocuments_other: '{{count}} belgeyi göster',
  takePhoto: 'Fotoğraf çek',
};
