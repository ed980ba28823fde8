import type { Texts } from '#/i18n/translation';

export const home: Texts<'pt', 'home'> = {
  noExpenses: 'Sem despesas',
  welcomeUser: 'Bem-vindo(a), {{user}}',
};
