import Constants from 'expo-constants';

import { appleWallet } from './appleWallet';
import { googleWallet } from './googleWallet';
import { os } from './os';
import type { ApplePayModule, TapAndPayModule } from './walletTypes';

/** What app.config.ts says about this build: the library is only linked where a contract allows it. */
const { hasApplePay, hasGooglePay } = Constants.expoConfig?.extra ?? {};

export const ApplePayClient: ApplePayModule | null =
  os === 'ios' && hasApplePay ? appleWallet : null;
export const TapAndPayClient: TapAndPayModule | null =
  os === 'android' && hasGooglePay ? googleWallet : null;
