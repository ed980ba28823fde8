import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'pl', 'subscriptions'> = {
  addedOn: 'Dodano w dniu',
  billingAmount: 'Kwota na rachunku',
  coverUpcomingPayments:
    'Potrzebujesz jeszcze {{formattedAmount}}, aby pokryć nadchodzące płatności w tym miesiącu.',
  nextBillingDate: 'Kolejna data płatności',
  paid: 'Opłacone',
  recurringLabel: 'Cykliczne',
  subscription_one: 'Subskrypcja',
  subscription_few: 'Subskrypcje',
  subscription_many: 'Subskrypcji',
  subscription_other: 'Subskrypcji',
  subscriptionNotFound_one: 'Nie znaleziono subskrypcji',
  subscriptionNotFound_few: 'Nie znaleziono subskrypcji',
  subscriptionNotFound_many: 'Nie znaleziono subskrypcji',
  subscriptionNotFound_other: 'Nie znaleziono subskrypcji',
  subscriptionsOnCard: 'Subskrypcje na karcie',
  subscriptionsPaidWithCard: 'Subskrypcje opłacone tą kartą',
  upcoming: 'Nadchodzące',
  viewDetails: 'Zobacz szczegóły',
  viewSubscriptions: 'Zobacz subskrypcje',
  dueDate: {
    monthly: 'Co miesiąc w dniu {{dayNumber}}',
    periodOfMonths: 'Co {{monthsPeriod}} mies. w dniu {{dayNumber}}',
    yearly: 'Rocznie w dniu {{dayNumber}} {{monthName}}',
  },
};
