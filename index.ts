import 'react-native-get-random-values';
import '#/i18n/i18n';

import { registerRootComponent } from 'expo';
import { lazy } from 'react';

import { os } from '#/platform/os';
import { NotificationStore } from '#/stores/notifications/NotificationStore';

// Android starts the entry alone to hand over a push message: the app itself loads when it's shown.
if (os === 'android') NotificationStore.registerFcmBackgroundHandler();

// In development, `?gallery` in the address opens the gallery of components instead.
registerRootComponent(
  lazy(() =>
    __DEV__ && globalThis.location?.search === '?gallery'
      ? import('#/ui/gallery/Gallery')
      : import('#/app/App'),
  ),
);
