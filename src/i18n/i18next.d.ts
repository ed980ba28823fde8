import 'i18next';

import type en from '#/i18n/en';

declare module 'i18next' {
  interface CustomTypeOptions {
    resources: typeof en;
    // Keys include their namespace ("common:cancel"), so one `t` function accepts all of them.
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
