import type { Texts } from '#/i18n/translation';

export const payments: Texts<'de', 'payments'> = {
  accountNumber: 'Kontonummer',
  approve: 'Bestätigen',
  authorize_one: 'Zahlung bestätigen',
  authorize_other: '{{count}} Zahlungen bestätigen',
  decline: 'Ablehnen',
  error:
    'Bei der Anfrage ist ein Fehler aufgetreten. Versuche es später erneut oder wende dich an einen Administrator.',
  iban: 'IBAN',
  overview: 'Zahlungsübersicht',
  paymentsCount: '{{count}} in {{currency}}',
  reference: 'Referenz',
  sortCode: 'Sort code',
};
