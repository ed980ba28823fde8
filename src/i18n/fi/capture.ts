import type { Texts } from '#/i18n/translation';

export const capture: Texts<'fi', 'capture'> = {
  addDocument: 'Lisää asiakirja',
  corners: {
    'bottom-left': 'Vasen alakulma',
    'bottom-right': 'Oikea alakulma',
    'top-left': 'Vasen yläkulma',
    'top-right': 'Oikea yläkulma',
  },
  enhance: 'Paranna',
  flash: {
    auto: 'Salama: automaattinen',
    off: 'Salama: pois päältä',
    on: 'Salama: päällä',
  },
  rotate: 'Käännä vasemmalle',
  showDocuments_one: 'Näytä asiakirja',
  showDocuments_other: 'Näytä {{count}} asiakirjaa',
  takePhoto: 'Ota kuva',
};
