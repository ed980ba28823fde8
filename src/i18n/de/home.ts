import type { Texts } from '#/i18n/translation';

export const home: Texts<'de', 'home'> = {
  noExpenses: 'Keine Ausgaben',
  welcomeUser: 'Willkommen, {{user}}',
};
