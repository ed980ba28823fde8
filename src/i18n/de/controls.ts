import type { Texts } from '#/i18n/translation';

export const controls: Texts<'de', 'controls'> = {
  confirm: 'Bestätigen',
  hidePassword: 'Passwort verbergen',
  offline: 'Du bist offline',
  offlineExplanation: 'Das wird von selbst geladen, sobald du wieder online bist.',
  receiptAttached: 'Beleg vorhanden',
  receiptMissing: 'Beleg fehlt',
  refresh: 'Aktualisieren',
  showPassword: 'Passwort anzeigen',
  somethingWentWrong: 'Etwas ist schiefgelaufen',
  somethingWentWrongExplanation: 'Das konnte nicht geladen werden. Bitte versuche es erneut.',
  tryAgain: 'Erneut versuchen',
};
