import type { Texts } from '#/i18n/translation';

export const capture: Texts<'it', 'capture'> = {
  addDocument: 'Aggiungi un documento',
  corners: {
    'bottom-left': 'Angolo in basso a sinistra',
    'bottom-right': 'Angolo in basso a destra',
    'top-left': 'Angolo in alto a sinistra',
    'top-right': 'Angolo in alto a destra',
  },
  enhance: 'Migliora',
  flash: {
    auto: 'Flash: automatico',
    off: 'Flash: disattivato',
    on: 'Flash: attivato',
  },
  rotate: 'Ruota a sinistra',
  showDocuments_one: 'Mostra il documento',
  showDocuments_other: 'Mostra {{count}} documenti',
  takePhoto: 'Scatta una foto',
};
