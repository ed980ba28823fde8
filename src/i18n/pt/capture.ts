import type { Texts } from '#/i18n/translation';

export const capture: Texts<'pt', 'capture'> = {
  addDocument: 'Adicionar um documento',
  corners: {
    'bottom-left': 'Canto inferior esquerdo',
    'bottom-right': 'Canto inferior direito',
    'top-left': 'Canto superior esquerdo',
    'top-right': 'Canto superior direito',
  },
  enhance: 'Melhorar',
  flash: {
    auto: 'Flash: automático',
    off: 'Flash: desligado',
    on: 'Flash: ligado',
  },
  rotate: 'Rodar para a esquerda',
  showDocuments_one: 'Mostrar o documento',
  showDocuments_other: 'Mostrar {{count}} documentos',
  takePhoto: 'Tirar uma foto',
};
