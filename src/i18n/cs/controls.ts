import type { Texts } from '#/i18n/translation';

export const controls: Texts<'cs', 'controls'> = {
  confirm: 'Potvrdit',
  hidePassword: 'Skrýt heslo',
  offline: 'Jste offline',
  offlineExplanation: 'Jakmile budete znovu online, načte se to samo.',
  receiptAttached: 'Účtenka je připojena',
  receiptMissing: 'Chybí účtenka',
  refresh: 'Obnovit',
  showPassword: 'Zobrazit heslo',
  somethingWentWrong: 'Něco se pokazilo',
  somethingWentWrongExplanation: 'Nepodařilo se nám to načíst. Zkuste to prosím znovu.',
  tryAgain: 'Zkusit znovu',
};
