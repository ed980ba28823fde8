import type { Texts } from '#/i18n/translation';

export const capture: Texts<'cs', 'capture'> = {
  addDocument: 'Přidat doklad',
  corners: {
    'bottom-left': 'Levý dolní roh',
    'bottom-right': 'Pravý dolní roh',
    'top-left': 'Levý horní roh',
    'top-right': 'Pravý horní roh',
  },
  enhance: 'Vylepšit',
  flash: {
    auto: 'Blesk: automaticky',
    off: 'Blesk: vypnutý',
    on: 'Blesk: zapnutý',
  },
  rotate: 'Otočit doleva',
  showDocuments_one: 'Zobrazit doklad',
  showDocuments_few: 'Zobrazit {{count}} doklady',
  showDocuments_many: 'Zobrazit {{count}} dokladu',
  showDocuments_other: 'Zobrazit {{count}} dokladů',
  takePhoto: 'Vyfotit',
};
