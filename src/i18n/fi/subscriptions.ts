import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'fi', 'subscriptions'> = {
  addedOn: 'Lisätty',
  billingAmount: 'Laskutettava summa',
  coverUpcomingPayments:
    'Tarvitset {{formattedAmount}} lisää kattaaksesi tämän kuukauden tulevat tilausmaksut.',
  nextBillingDate: 'Seuraava laskutuspäivä',
  paid: 'Maksettu',
  recurringLabel: 'Toistuva',
  subscription_one: 'Tilaus',
  subscription_other: 'Tilaukset',
  subscriptionNotFound_one: 'Tilausta ei löytynyt',
  subscriptionNotFound_other: 'Tilauksia ei löytynyt',
  subscriptionsOnCard: 'Kortin tilaukset',
  subscriptionsPaidWithCard: 'Tällä kortilla maksetut tilaukset',
  upcoming: 'Tulossa',
  viewDetails: 'Näytä tiedot',
  viewSubscriptions: 'Näytä tilaukset',
  dueDate: {
    monthly: 'Kuukausittain päivänä {{dayNumber}}',
    periodOfMonths: '{{monthsPeriod}} kuukauden välein päivänä {{dayNumber}}',
    yearly: 'Vuosittain {{dayNumber}} {{monthName}}',
  },
};
