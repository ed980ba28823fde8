import type { Texts } from '#/i18n/translation';

export const payments: Texts<'nl', 'payments'> = {
  accountNumber: 'Rekeningnummer',
  approve: 'Bevestigen',
  authorize_one: 'Bevestig betaling',
  authorize_other: 'Bevestig {{count}} betalingen',
  decline: 'Afwijzen',
  error:
    'Er is een fout opgetreden bij het verzoek. Probeer het later nog eens of neem contact op met een beheerder.',
  iban: 'IBAN',
  overview: 'Betaaloverzicht',
  paymentsCount: '{{count}} in {{currency}}',
  reference: 'Referentie',
  sortCode: 'Bankcode',
};
