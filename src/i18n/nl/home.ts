import type { Texts } from '#/i18n/translation';

export const home: Texts<'nl', 'home'> = {
  noExpenses: 'Geen onkosten',
  welcomeUser: 'Welkom, {{user}}',
};
