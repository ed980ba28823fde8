import type { Texts } from '#/i18n/translation';

export const capture: Texts<'bg', 'capture'> = {
  addDocument: 'Добавяне на документ',
  corners: {
    'bottom-left': 'Долен ляв ъгъл',
    'bottom-right': 'Долен десен ъгъл',
    'top-left': 'Горен ляв ъгъл',
    'top-right': 'Горен десен ъгъл',
  },
  enhance: 'Подобряване',
  flash: {
    auto: 'Светкавица: автоматично',
    off: 'Светкавица: изключена',
    on: 'Светкавица: включена',
  },
  rotate: 'Завъртане наляво',
  showDocuments_one: 'Показване на документа',
  showDocuments_other: 'Показване на {{count}} документа',
  takePhoto: 'Снимане',
};
