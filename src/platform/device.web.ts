import { expo } from '../../app.json';

export const deviceModel = 'Browser';
export const deviceBrand = '';
export const deviceName = deviceModel;

export const appVersion = expo.version;

export function getDeviceCountryCode(): string | undefined {
  return new Intl.Locale(navigator.language).region;
}
