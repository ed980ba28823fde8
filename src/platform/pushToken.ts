import { requireNativeModule } from 'expo';

interface PushTokenModule {
  getDevicePushTokenAsync(): Promise<unknown>;
}

let asking: Promise<string | undefined> | undefined;

/**
 * The token by which the phone's own push service finds this device: APNs' on iOS. Asks the module
 * itself, as the library's function repeats its first failure until the app is started anew. On iOS
 * a second question makes the first fail, so everybody waits for the same.
 */
export function getPlatformToken(): Promise<string | undefined> {
  asking ??= ask().finally(() => (asking = undefined));
  return asking;
}

async function ask() {
  const token =
    await requireNativeModule<PushTokenModule>('ExpoPushTokenManager').getDevicePushTokenAsync();
  return typeof token === 'string' ? token : undefined;
}
