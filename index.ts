import 'react-native-get-random-values';
import '#/platform/laterParts';
import '#/i18n/i18n';

import { registerRootComponent } from 'expo';

import { Root } from '#/app/Root';
import { os } from '#/platform/os';
import { NotificationStore } from '#/stores/notifications/NotificationStore';

if (os === 'android') NotificationStore.registerFcmBackgroundHandler();

registerRootComponent(Root);
