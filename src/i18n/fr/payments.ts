import type { Texts } from '#/i18n/translation';

export const payments: Texts<'fr', 'payments'> = {
  accountNumber: 'Numéro de compte',
  approve: 'Confirmer',
  authorize_one: 'Confirmer le paiement',
  authorize_other: 'Confirmer {{count}} paiements',
  decline: 'Refuser',
  error:
    'Une erreur est survenue lors de la demande. Réessayez plus tard ou contactez un administrateur.',
  iban: 'IBAN',
  overview: 'Aperçu des paiements',
  paymentsCount: '{{count}} en {{currency}}',
  reference: 'Référence',
  routingNumber: 'Numéro de routage',
  sortCode: 'Code guichet',
};
