import { expo } from '../../app.json';

export const deviceModel = 'Browser';
export const deviceBrand = '';
export const deviceName = deviceModel;

export const appVersion = expo.version;

export function getDeviceCountryCode(): string | undefined {
  return /-([A-Z]{2})\b/.exec(navigator.language)?.[1];
}
