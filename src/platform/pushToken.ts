import { getDevicePushTokenAsync } from 'expo-notifications';

/** The token by which the phone's own push service finds this device: APNs' on iOS. */
export async function getPlatformToken(): Promise<string | undefined> {
  const { data } = await getDevicePushTokenAsync();
  return typeof data === 'string' ? data : undefined;
}
