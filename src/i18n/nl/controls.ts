import type { Texts } from '#/i18n/translation';

export const controls: Texts<'nl', 'controls'> = {
  confirm: 'Bevestigen',
  hidePassword: 'Wachtwoord verbergen',
  offline: 'Je bent offline',
  offlineExplanation: 'Dit wordt vanzelf geladen zodra je weer online bent.',
  receiptAttached: 'Bon toegevoegd',
  receiptMissing: 'Bon ontbreekt',
  refresh: 'Vernieuwen',
  showPassword: 'Wachtwoord tonen',
  somethingWentWrong: 'Er is iets misgegaan',
  somethingWentWrongExplanation: 'We konden dit niet laden. Probeer het opnieuw.',
  tryAgain: 'Opnieuw proberen',
};
