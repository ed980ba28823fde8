import type { Texts } from '#/i18n/translation';

export const home: Texts<'bg', 'home'> = {
  noExpenses: 'Няма разходи',
  welcomeUser: 'Добре дошли, {{user}}',
};
