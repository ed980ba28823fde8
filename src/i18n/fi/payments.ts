import type { Texts } from '#/i18n/translation';

export const payments: Texts<'fi', 'payments'> = {
  accountNumber: 'Tilinumero',
  approve: 'Vahvista',
  authorize_one: 'Vahvista maksu',
  authorize_other: 'Vahvista {{count}} maksua',
  decline: 'Hylkää',
  error:
    'Pyynnön kanssa tapahtui virhe. Yritä myöhemmin uudelleen tai ota yhteyttä järjestelmänvalvojaan.',
  iban: 'IBAN',
  overview: 'Maksun yleiskatsaus',
  paymentsCount: '{{count}} {{currency}}',
  reference: 'Viite',
  sortCode: 'Lajittelukoodi',
};
