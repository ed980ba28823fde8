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
  noLongerWaiting:
    'Tämä ei enää odota päätöstäsi. Siitä on ehkä jo päätetty, tai sen aika on päättynyt.',
  overview: 'Maksun yleiskatsaus',
  paymentsCount: '{{count}} {{currency}}',
  reference: 'Viite',
  sortCode: 'Lajittelukoodi',
};
