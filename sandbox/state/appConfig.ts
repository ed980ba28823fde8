import type { AppConfigRecord } from '#/contracts/records/appConfig';
import type { Writable } from './Writable';

export const createAppConfig = (): Writable<AppConfigRecord> => ({
  minSupportedVersion: '1.0.0',
  isApplePayEnabled: true,
  isGooglePayEnabled: true,
});
