import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'es', 'subscriptions'> = {
  addedOn: 'Añadido el',
  billingAmount: 'Importe de facturación',
  coverUpcomingPayments:
    'Necesitas {{formattedAmount}} más para cubrir los próximos pagos de suscripción de este mes.',
  nextBillingDate: 'Próxima fecha de facturación',
  paid: 'Pagado',
  recurringLabel: 'Recurrente',
  subscription_one: 'Suscripción',
  subscription_other: 'Suscripciones',
  subscriptionNotFound_one: 'Suscripción no encontrada',
  subscriptionNotFound_other: 'Suscripciones no encontradas',
  subscriptionsOnCard: 'Suscripciones en la tarjeta',
  subscriptionsPaidWithCard: 'Suscripciones pagadas con esta tarjeta',
  upcoming: 'Próximas',
  viewDetails: 'Ver detalles',
  viewSubscriptions: 'Ver suscripciones',
  dueDate: {
    monthly: 'Mensual el día {{dayNumber}}',
    periodOfMonths: 'Cada {{monthsPeriod}} meses el día {{dayNumber}}',
    yearly: 'Anual el {{dayNumber}} de {{monthName}}',
  },
};
