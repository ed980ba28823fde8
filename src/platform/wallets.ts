import { requireOptionalNativeModule } from 'expo';

import type { ApplePayModule, TapAndPayModule } from '#/platform/walletTypes';

// Each is missing on a phone that its wallet doesn't exist for.
export const ApplePayClient = requireOptionalNativeModule<ApplePayModule>('ApplePayClient');
export const TapAndPayClient =
  requireOptionalNativeModule<TapAndPayModule>('TapAndPayClientModule');
