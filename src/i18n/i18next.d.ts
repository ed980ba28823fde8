import 'i18next';

import type en from '#/i18n/en';

declare module 'i18next' {
  interface CustomTypeOptions {
    resources: typeof en;
    // Keys name their namespace ("common:cancel"), so one `t` serves them all.
    defaultNS: [
      'common',
      'auth',
      'capture',
      'cards',
      'controls',
      'countries',
      'expenses',
      'general',
      'home',
      'payments',
      'purchaseOrders',
      'requests',
      'settings',
      'subscriptions',
    ];
  }
}
