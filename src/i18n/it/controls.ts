import type { Texts } from '#/i18n/translation';

export const controls: Texts<'it', 'controls'> = {
  confirm: 'Conferma',
  hidePassword: 'Nascondi password',
  offline: 'Connessione assente',
  offlineExplanation: 'Il caricamento riprenderà da solo appena sarà di nuovo online.',
  receiptAttached: 'Ricevuta allegata',
  receiptMissing: 'Ricevuta mancante',
  refresh: 'Aggiorna',
  showPassword: 'Mostra password',
  somethingWentWrong: 'Si è verificato un errore',
  somethingWentWrongExplanation: 'Il caricamento non è riuscito. Riprovi.',
  tryAgain: 'Riprova',
};
