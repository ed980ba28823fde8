import type { Texts } from '#/i18n/translation';

export const home: Texts<'es', 'home'> = {
  noExpenses: 'No hay gastos',
  welcomeUser: 'Bienvenido/a, {{user}}',
};
