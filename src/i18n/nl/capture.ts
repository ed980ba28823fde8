import type { Texts } from '#/i18n/translation';

export const capture: Texts<'nl', 'capture'> = {
  addDocument: 'Document toevoegen',
  corners: {
    'bottom-left': 'Hoek linksonder',
    'bottom-right': 'Hoek rechtsonder',
    'top-left': 'Hoek linksboven',
    'top-right': 'Hoek rechtsboven',
  },
  enhance: 'Verbeteren',
  flash: {
    auto: 'Flits: automatisch',
    off: 'Flits: uit',
    on: 'Flits: aan',
  },
  rotate: 'Linksom draaien',
  showDocuments_one: 'Document tonen',
  showDocuments_other: '{{count}} documenten tonen',
  takePhoto: 'Foto maken',
};
