import type { Texts } from '#/i18n/translation';

export const payments: Texts<'it', 'payments'> = {
  accountNumber: 'Numero di conto',
  approve: 'Conferma',
  authorize_one: 'Conferma pagamento',
  authorize_other: 'Conferma {{count}} pagamenti',
  decline: 'Rifiuta',
  error:
    'Si è verificato un errore nella richiesta. Riprovi più tardi o contatti un amministratore.',
  iban: 'IBAN',
  overview: 'Panoramica dei pagamenti',
  paymentsCount: '{{count}} in {{currency}}',
  reference: 'Riferimento',
  sortCode: 'Sort Code',
};
