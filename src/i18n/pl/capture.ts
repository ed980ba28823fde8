import type { Texts } from '#/i18n/translation';

export const capture: Texts<'pl', 'capture'> = {
  addDocument: 'Dodaj dokument',
  corners: {
    'bottom-left': 'Lewy dolny róg',
    'bottom-right': 'Prawy dolny róg',
    'top-left': 'Lewy górny róg',
    'top-right': 'Prawy górny róg',
  },
  enhance: 'Popraw',
  flash: {
    auto: 'Lampa: automatyczna',
    off: 'Lampa: wyłączona',
    on: 'Lampa: włączona',
  },
  rotate: 'Obróć w lewo',
  showDocuments_one: 'Pokaż dokument',
  showDocuments_few: 'Pokaż {{count}} dokumenty',
  showDocuments_many: 'Pokaż {{count}} dokumentów',
  showDocuments_other: 'Pokaż {{count}} dokumentu',
  takePhoto: 'Zrób zdjęcie',
};
