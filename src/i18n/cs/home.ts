import type { Texts } from '#/i18n/translation';

export const home: Texts<'cs', 'home'> = {
  noExpenses: 'Žádné náklady',
  welcomeUser: 'Vítejte, {{user}}',
};
