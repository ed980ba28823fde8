import Constants from 'expo-constants';
import { getLocales } from 'expo-localization';

export const deviceModel = 'Browser';
export const deviceBrand = '';
export const deviceName = deviceModel;

export const appVersion = Constants.expoConfig?.version ?? '';

export function getDeviceCountryCode(): string | undefined {
  return getLocales()[0]?.regionCode ?? undefined;
}
