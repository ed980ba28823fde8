import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'nl', 'subscriptions'> = {
  addedOn: 'Toegevoegd op',
  billingAmount: 'Factuurbedrag',
  coverUpcomingPayments:
    'Je komt nog {{formattedAmount}} tekort om je aankomende abonnementskosten voor deze maand te betalen.',
  nextBillingDate: 'Volgende factuurdatum',
  paid: 'Betaald',
  recurringLabel: 'Terugkerend',
  subscription_one: 'Abonnement',
  subscription_other: 'Abonnementen',
  subscriptionNotFound_one: 'Abonnement niet gevonden',
  subscriptionNotFound_other: 'Abonnementen niet gevonden',
  subscriptionsOnCard: 'Abonnementen op kaart',
  subscriptionsPaidWithCard: 'Met deze kaart betaalde abonnementen',
  upcoming: 'Aankomend',
  viewDetails: 'Details bekijken',
  viewSubscriptions: 'Abonnementen bekijken',
  dueDate: {
    monthly: 'Maandelijks op dag {{dayNumber}}',
    periodOfMonths: 'Elke {{monthsPeriod}} maanden op dag {{dayNumber}}',
    yearly: 'Jaarlijks op {{monthName}} {{dayNumber}}',
  },
};
