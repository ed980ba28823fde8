import { requireNativeModule } from 'expo';

import { waitAtMost } from '#/common/promises';

interface PushTokenModule {
  getDevicePushTokenAsync(): Promise<unknown>;
  unregisterForNotificationsAsync(): Promise<void>;
}

const pushTokens = () => requireNativeModule<PushTokenModule>('ExpoPushTokenManager');

const PATIENCE_MS = 5000;

let asking: Promise<string | undefined> | undefined;
let ending: Promise<unknown> = Promise.resolve();

/**
 * The token by which the phone's own push service finds this device: APNs' on iOS. Asks the module
 * itself, as the library's function repeats its first failure until the app is started anew. On iOS
 * a second question makes the first fail, so everybody waits for the same.
 */
export function getPlatformToken(): Promise<string | undefined> {
  asking ??= ask().finally(() => (asking = undefined));
  return asking;
}

/** Whatever is still sent to the present token reaches this device no more. */
export function endPlatformToken(): Promise<void> {
  const end = pushTokens().unregisterForNotificationsAsync();
  ending = end.catch(() => undefined);
  return end;
}

async function ask() {
  // Until then the old one would be given out again.
  await waitAtMost(PATIENCE_MS, ending);
  const token = await pushTokens().getDevicePushTokenAsync();
  return typeof token === 'string' ? token : undefined;
}
