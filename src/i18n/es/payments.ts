import type { Texts } from '#/i18n/translation';

export const payments: Texts<'es', 'payments'> = {
  accountNumber: 'Número de cuenta',
  approve: 'Aprobar',
  authorize_one: 'Aprobar pago',
  authorize_other: 'Aprobar {{count}} pagos',
  decline: 'Rechazar',
  error:
    'Se ha producido un error en la solicitud. Vuelve a intentarlo más tarde o ponte en contacto con un administrador.',
  iban: 'IBAN',
  overview: 'Resumen del pago',
  paymentsCount: '{{count}} en {{currency}}',
  reference: 'Referencia',
  routingNumber: 'Número de ruta',
  sortCode: 'Sort Code',
};
