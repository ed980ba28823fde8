import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'tr', 'subscriptions'> = {
  addedOn: 'Eklenme tarihi',
  billingAmount: 'Fatura tutarı',
  coverUpcomingPayments:
    'Bu ay yapılacak abonelik ödemelerini karşılamak için {{formattedAmount}} daha gerekiyor.',
  nextBillingDate: 'Sonraki fatura tarihi',
  paid: 'Ödenen',
  recurringLabel: 'Yinelenen',
  subscription_one: 'Abonelik',
  subscription_other: 'Abonelik',
  subscriptionNotFound_one: 'Abonelik bulunamadı',
  subscriptionNotFound_other: 'Abonelik bulunamadı',
  subscriptionsOnCard: 'Karta bağlı abonelikler',
  subscriptionsPaidWithCard: 'Bu kartla ödenen abonelikler',
  upcoming: 'Yaklaşanlar',
  viewDetails: 'Ayrıntıları görüntüle',
  viewSubscriptions: 'Abonelikleri görüntüle',
  dueDate: {
    monthly: 'Her ayın {{dayNumber}}. gününde',
    periodOfMonths: 'Her {{monthsPeriod}} ayda bir {{dayNumber}}. günde',
    yearly: 'Her yıl {{monthName}} ayının {{dayNumber}}. gününde',
  },
};
