import type { Texts } from '#/i18n/translation';

export const home: Texts<'it', 'home'> = {
  noExpenses: 'Nessuna spesa',
  welcomeUser: 'Le diamo il benvenuto, {{user}}',
};
