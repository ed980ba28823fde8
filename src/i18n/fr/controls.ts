import type { Texts } from '#/i18n/translation';

export const controls: Texts<'fr', 'controls'> = {
  confirm: 'Confirmer',
  hidePassword: 'Masquer le mot de passe',
  offline: 'Vous êtes hors ligne',
  offlineExplanation: 'Le chargement se fera tout seul dès que vous serez de nouveau en ligne.',
  receiptAttached: 'Reçu joint',
  receiptMissing: 'Reçu manquant',
  refresh: 'Actualiser',
  showPassword: 'Afficher le mot de passe',
  somethingWentWrong: 'Une erreur est survenue',
  somethingWentWrongExplanation: 'Le chargement a échoué. Veuillez réessayer.',
  tryAgain: 'Réessayer',
};
