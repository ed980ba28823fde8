/*
 * Gives the translated title of a tab; `count: 2` makes i18next pick a plural form for expenses
 * and cards.
 */
import type { TFunction } from 'i18next';

import type { TabRoutes } from '#/stores/navigation/routes';

export function tabTitle(t: TFunction, tab: keyof TabRoutes): string {
  switch (tab) {
    case 'Expenses':
      return t('expenses:expense', { count: 2 });
    case 'Cards':
      return t('common:card', { count: 2 });
    case 'Inbox':
      return t('common:inbox');
  }
}
