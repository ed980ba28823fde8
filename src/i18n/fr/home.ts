import type { Texts } from '#/i18n/translation';

export const home: Texts<'fr', 'home'> = {
  noExpenses: 'Aucune dépense',
  welcomeUser: 'Bienvenue, {{user}}',
};
