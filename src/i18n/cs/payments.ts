import type { Texts } from '#/i18n/translation';

export const payments: Texts<'cs', 'payments'> = {
  accountNumber: 'Číslo účtu',
  approve: 'Potvrdit',
  authorize_one: 'Potvrdit platbu',
  authorize_few: 'Potvrdit {{count}} platby',
  authorize_many: 'Potvrdit {{count}} plateb',
  authorize_other: 'Potvrdit {{count}} plateb',
  decline: 'Zamítnout',
  error: 'Při zpracování požadavku došlo k chybě. Zkuste to později nebo kontaktujte správce.',
  iban: 'IBAN',
  overview: 'Přehled platby',
  paymentsCount: '{{count}} v {{currency}}',
  reference: 'Označení platby',
  routingNumber: 'Směrovací číslo',
  sortCode: 'Kód Sort code',
};
