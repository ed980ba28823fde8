import type { Texts } from '#/i18n/translation';

export const capture: Texts<'es', 'capture'> = {
  addDocument: 'Añadir un documento',
  corners: {
    'bottom-left': 'Esquina inferior izquierda',
    'bottom-right': 'Esquina inferior derecha',
    'top-left': 'Esquina superior izquierda',
    'top-right': 'Esquina superior derecha',
  },
  enhance: 'Mejorar',
  flash: {
    auto: 'Flash: automático',
    off: 'Flash: desactivado',
    on: 'Flash: activado',
  },
  rotate: 'Girar a la izquierda',
  showDocuments_one: 'Mostrar el documento',
  showDocuments_other: 'Mostrar {{count}} documentos',
  takePhoto: 'Hacer una foto',
};
