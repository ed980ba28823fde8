import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'de', 'subscriptions'> = {
  addedOn: 'Hinzugefügt am',
  billingAmount: 'Rechnungsbetrag',
  coverUpcomingPayments:
    'Du benötigst noch {{formattedAmount}}, um die anstehenden Abozahlungen für diesen Monat zu decken.',
  nextBillingDate: 'Nächstes Abrechnungsdatum',
  paid: 'Bezahlt',
  recurringLabel: 'Wiederkehrend',
  subscription_one: 'Abonnement',
  subscription_other: 'Abonnements',
  subscriptionNotFound_one: 'Abonnement nicht gefunden',
  subscriptionNotFound_other: 'Abonnements nicht gefunden',
  subscriptionsOnCard: 'Abonnements auf der Karte',
  subscriptionsPaidWithCard: 'Mit dieser Karte bezahlte Abonnements',
  upcoming: 'Anstehend',
  viewDetails: 'Details anzeigen',
  viewSubscriptions: 'Abonnements anzeigen',
  dueDate: {
    monthly: 'Monatlich am {{dayNumber}}.',
    periodOfMonths: 'Alle {{monthsPeriod}} Monate am {{dayNumber}}.',
    yearly: 'Jährlich am {{dayNumber}}. {{monthName}}',
  },
};
