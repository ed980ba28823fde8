import type { Texts } from '#/i18n/translation';

export const subscriptions: Texts<'fr', 'subscriptions'> = {
  addedOn: 'Ajouté le',
  billingAmount: 'Montant facturé',
  coverUpcomingPayments:
    'Vous avez besoin de {{formattedAmount}} en plus pour couvrir les paiements à venir des abonnements pour ce mois-ci.',
  nextBillingDate: 'Prochaine date de facturation',
  paid: 'Payé',
  recurringLabel: 'Récurrent(e)',
  subscription_one: 'Abonnement',
  subscription_other: 'Abonnements',
  subscriptionNotFound_one: 'Abonnement introuvable',
  subscriptionNotFound_other: 'Abonnements introuvables',
  subscriptionsOnCard: 'Abonnements à la carte',
  subscriptionsPaidWithCard: 'Abonnements payés avec cette carte',
  upcoming: 'À venir',
  viewDetails: 'Afficher les détails',
  viewSubscriptions: 'Voir les abonnements',
  dueDate: {
    monthly: 'Tous les mois le {{dayNumber}}',
    periodOfMonths: 'Tous les {{monthsPeriod}} mois le {{dayNumber}}',
    yearly: 'Tous les ans le {{dayNumber}} {{monthName}}',
  },
};
