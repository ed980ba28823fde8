import type { Texts } from '#/i18n/translation';

export const capture: Texts<'fr', 'capture'> = {
  addDocument: 'Ajouter un document',
  corners: {
    'bottom-left': 'Coin inférieur gauche',
    'bottom-right': 'Coin inférieur droit',
    'top-left': 'Coin supérieur gauche',
    'top-right': 'Coin supérieur droit',
  },
  enhance: 'Améliorer',
  flash: {
    auto: 'Flash : automatique',
    off: 'Flash : désactivé',
    on: 'Flash : activé',
  },
  rotate: 'Pivoter vers la gauche',
  showDocuments_one: 'Afficher le document',
  showDocuments_other: 'Afficher {{count}} documents',
  takePhoto: 'Prendre une photo',
};
