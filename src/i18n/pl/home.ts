import type { Texts } from '#/i18n/translation';

export const home: Texts<'pl', 'home'> = {
  noExpenses: 'Brak wydatków',
  welcomeUser: 'Witamy {{user}}',
};
