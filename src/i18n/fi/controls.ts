import type { Texts } from '#/i18n/translation';

export const controls: Texts<'fi', 'controls'> = {
  confirm: 'Vahvista',
  hidePassword: 'Piilota salasana',
  offline: 'Ei verkkoyhteyttä',
  offlineExplanation: 'Tämä latautuu itsestään, kun yhteys palaa.',
  receiptAttached: 'Kuitti liitetty',
  receiptMissing: 'Kuitti puuttuu',
  refresh: 'Päivitä',
  showPassword: 'Näytä salasana',
  somethingWentWrong: 'Jokin meni pieleen',
  somethingWentWrongExplanation: 'Lataaminen ei onnistunut. Yritä uudelleen.',
  tryAgain: 'Yritä uudelleen',
};
