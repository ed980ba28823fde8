import type { Texts } from '#/i18n/translation';

export const payments: Texts<'pt', 'payments'> = {
  accountNumber: 'Número de conta',
  approve: 'Confirmar',
  authorize_one: 'Confirmar pagamento',
  authorize_other: 'Confirmar {{count}} pagamentos',
  decline: 'Recusar',
  error: 'Ocorreu um erro na solicitação. Tente de novo mais tarde ou contacte um administrador.',
  iban: 'IBAN',
  overview: 'Resumo do pagamento',
  paymentsCount: '{{count}} em {{currency}}',
  reference: 'Referência',
  sortCode: 'Código de classificação',
};
