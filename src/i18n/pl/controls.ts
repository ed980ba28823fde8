import type { Texts } from '#/i18n/translation';

export const controls: Texts<'pl', 'controls'> = {
  confirm: 'Potwierdź',
  hidePassword: 'Ukryj hasło',
  offline: 'Jesteś offline',
  offlineExplanation: 'Wczyta się samo, gdy tylko wrócisz do trybu online.',
  receiptAttached: 'Rachunek dołączony',
  receiptMissing: 'Brak rachunku',
  refresh: 'Odśwież',
  showPassword: 'Pokaż hasło',
  somethingWentWrong: 'Coś poszło nie tak',
  somethingWentWrongExplanation: 'Nie udało się tego wczytać. Spróbuj ponownie.',
  tryAgain: 'Spróbuj ponownie',
};
