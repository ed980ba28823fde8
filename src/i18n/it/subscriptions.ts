import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'it', 'subscriptions'> = {
  addedOn: 'Aggiunto il',
  billingAmount: 'Importo di fatturazione',
  coverUpcomingPayments:
    'Ha bisogno di {{formattedAmount}} per coprire i prossimi addebiti per gli abbonamenti di questo mese.',
  nextBillingDate: 'Prossima data di fatturazione',
  paid: 'Pagati',
  recurringLabel: 'Ricorrenti',
  subscription_one: 'Abbonamento',
  subscription_other: 'Abbonamenti',
  subscriptionNotFound_one: 'Abbonamento non trovato',
  subscriptionNotFound_other: 'Abbonamenti non trovati',
  subscriptionsOnCard: 'Abbonamenti sulla carta',
  subscriptionsPaidWithCard: 'Abbonamenti pagati con questa carta',
  upcoming: 'Prossimi',
  viewDetails: 'Mostra dettagli',
  viewSubscriptions: 'Mostra abbonamenti',
  dueDate: {
    monthly: 'Ogni mese il {{dayNumber}}',
    periodOfMonths: 'Ogni {{monthsPeriod}} mesi il {{dayNumber}}',
    yearly: 'Ogni anno il {{monthName}} {{dayNumber}}',
  },
};
