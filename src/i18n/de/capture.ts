import type { Texts } from '#/i18n/translation';

export const capture: Texts<'de', 'capture'> = {
  addDocument: 'Dokument hinzufügen',
  corners: {
    'bottom-left': 'Ecke unten links',
    'bottom-right': 'Ecke unten rechts',
    'top-left': 'Ecke oben links',
    'top-right': 'Ecke oben rechts',
  },
  enhance: 'Verbessern',
  flash: {
    auto: 'Blitz: automatisch',
    off: 'Blitz: aus',
    on: 'Blitz: an',
  },
  rotate: 'Nach links drehen',
  showDocuments_one: 'Dokument anzeigen',
  showDocuments_other: '{{count}} Dokumente anzeigen',
  takePhoto: 'Foto aufnehmen',
};
