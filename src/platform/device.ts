import { nativeApplicationVersion } from 'expo-application';
import * as Device from 'expo-device';
import { getLocales } from 'expo-localization';

export const deviceModel = Device.modelName ?? '';
export const deviceBrand = Device.brand ?? '';
/** The name that the user gave the device, or the model name if the OS doesn't expose it. */
export const deviceName = Device.deviceName ?? deviceModel;

export const appVersion = nativeApplicationVersion ?? '';

/** The two-letter code of the region that the device is set to. */
export function getDeviceCountryCode(): string | undefined {
  return getLocales()[0]?.regionCode ?? undefined;
}
