import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'bg', 'subscriptions'> = {
  addedOn: 'Добавен на',
  billingAmount: 'Сума за плащане',
  coverUpcomingPayments:
    'Необходими са ви още {{formattedAmount}}, за да покриете предстоящите абонаменти за този месец.',
  nextBillingDate: 'Следваща дата на плащане',
  paid: 'Платени',
  recurringLabel: 'Повтарящ се',
  subscription_one: 'Абонамент',
  subscription_other: 'Абонаменти',
  subscriptionNotFound_one: 'Абонаментът не е намерен',
  subscriptionNotFound_other: 'Няма намерени абонаменти',
  subscriptionsOnCard: 'Абонаменти по картата',
  subscriptionsPaidWithCard: 'Абонаменти, плащани с тази карта',
  upcoming: 'Предстоящи',
  viewDetails: 'Преглед на подробностите',
  viewSubscriptions: 'Преглед на абонаментите',
  dueDate: {
    monthly: 'Всеки месец на дата {{dayNumber}}',
    periodOfMonths: 'На всеки {{monthsPeriod}} месеца на дата {{dayNumber}}',
    yearly: 'Всяка година на {{dayNumber}} {{monthName}}',
  },
};
