import type { Texts } from '#/i18n/translation';

export const payments: Texts<'tr', 'payments'> = {
  accountNumber: 'Hesap numarası',
  approve: 'Onayla',
  authorize_one: 'Ödeme onayla',
  authorize_other: '{{count}} ödeme onayla',
  decline: 'Reddet',
  error:
    'Taleple ilgili bir hata oluştu. Daha sonra tekrar deneyin veya bir yöneticiyle iletişime geçin.',
  iban: 'IBAN',
  overview: 'Ödeme genel açıklaması',
  paymentsCount: '{{currency}} cinsinden {{count}}',
  reference: 'Referans',
  sortCode: 'Sort kodu',
};
