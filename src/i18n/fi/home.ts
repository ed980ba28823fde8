import type { Texts } from '#/i18n/translation';

export const home: Texts<'fi', 'home'> = {
  noExpenses: 'Ei kuluja',
  welcomeUser: 'Tervetuloa, {{user}}',
};
