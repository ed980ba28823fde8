import type { Texts } from '#/i18n/translation';

export const home: Texts<'tr', 'home'> = {
  noExpenses: 'Harcama yok',
  welcomeUser: 'Hoş geldin {{user}}',
};
