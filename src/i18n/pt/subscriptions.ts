import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'pt', 'subscriptions'> = {
  addedOn: 'Adicionado a',
  billingAmount: 'Montante a faturar',
  coverUpcomingPayments:
    'Precisa de mais {{formattedAmount}} para cobrir os próximos pagamentos de subscrições deste mês.',
  nextBillingDate: 'Próxima data de faturação',
  paid: 'Paga',
  recurringLabel: 'Recorrentes',
  subscription_one: 'Subscrição',
  subscription_other: 'Subscrições',
  subscriptionNotFound_one: 'Subscrição não encontrada',
  subscriptionNotFound_other: 'Subscrições não encontradas',
  subscriptionsOnCard: 'Subscrições no cartão',
  subscriptionsPaidWithCard: 'Subscrições pagas com este cartão',
  upcoming: 'Próximas',
  viewDetails: 'Ver detalhes',
  viewSubscriptions: 'Ver subscrições',
  dueDate: {
    monthly: 'Mensalmente no dia {{dayNumber}}',
    periodOfMonths: 'A cada {{monthsPeriod}} meses no dia {{dayNumber}}',
    yearly: 'Anualmente a {{dayNumber}} de {{monthName}}',
  },
};
