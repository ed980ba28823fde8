import type { AppConfigRecord } from '#/contracts/records/appConfig';

export const createAppConfig = (): AppConfigRecord => ({
  minSupportedVersion: '1.0.0',
  isApplePayEnabled: true,
  isGooglePayEnabled: true,
});
