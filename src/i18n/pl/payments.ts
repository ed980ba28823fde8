import type { Texts } from '#/i18n/translation';

export const payments: Texts<'pl', 'payments'> = {
  accountNumber: 'Numer konta',
  approve: 'Potwierdź',
  authorize_one: 'Zatwierdź płatność',
  authorize_few: 'Zatwierdź {{count}} płatności',
  authorize_many: 'Zatwierdź {{count}} płatności',
  authorize_other: 'Zatwierdź {{count}} płatności',
  decline: 'Odrzuć',
  error:
    'Wystąpił błąd z wnioskiem. Spróbuj ponownie później lub skontaktuj się z administratorem.',
  iban: 'IBAN',
  overview: 'Podsumowanie płatności',
  paymentsCount: '{{count}} w {{currency}}',
  reference: 'Referencja',
  routingNumber: 'Numer rozliczeniowy',
  sortCode: 'Kod sortowania',
};
