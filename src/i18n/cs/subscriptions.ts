import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'cs', 'subscriptions'> = {
  addedOn: 'Přidáno dne',
  billingAmount: 'Fakturovaná částka',
  coverUpcomingPayments:
    'K pokrytí nadcházejících plateb předplatného za tento měsíc potřebujete ještě {{formattedAmount}}.',
  nextBillingDate: 'Datum příští platby',
  paid: 'Zaplacené',
  recurringLabel: 'Opakované',
  subscription_one: 'Předplatné',
  subscription_few: 'Předplatná',
  subscription_many: 'Předplatných',
  subscription_other: 'Předplatných',
  subscriptionNotFound_one: 'Předplatné nenalezeno',
  subscriptionNotFound_few: 'Předplatná nenalezena',
  subscriptionNotFound_many: 'Předplatná nenalezena',
  subscriptionNotFound_other: 'Předplatná nenalezena',
  subscriptionsOnCard: 'Předplatná na kartě',
  subscriptionsPaidWithCard: 'Předplatná placená touto kartou',
  upcoming: 'Nadcházející',
  viewDetails: 'Zobrazit podrobnosti',
  viewSubscriptions: 'Zobrazit předplatná',
  dueDate: {
    monthly: 'Měsíčně dne {{dayNumber}}',
    periodOfMonths: 'Každých {{monthsPeriod}} měsíců dne {{dayNumber}}',
    yearly: 'Ročně dne {{monthName}}{{dayNumber}}',
  },
};
