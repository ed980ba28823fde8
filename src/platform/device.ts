import { nativeApplicationVersion } from 'expo-application';
import * as Device from 'expo-device';
import { getLocales } from 'expo-localization';

export const deviceModel = Device.modelName ?? '';
export const deviceBrand = Device.brand ?? '';
/** The name that the user gave the device, where the system tells it. */
export const deviceName = Device.deviceName ?? deviceModel;

/** The version of the installed app. */
export const appVersion = nativeApplicationVersion ?? '';

/** The two-letter code of the region that the device is set to. */
export function getDeviceCountryCode(): string | undefined {
  return getLocales()[0]?.regionCode ?? undefined;
}
