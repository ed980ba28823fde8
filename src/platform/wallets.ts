import Constants from 'expo-constants';

import { appleWallet } from './appleWallet';
import { googleWallet } from './googleWallet';
import { os } from './os';
import type { ApplePayModule, TapAndPayModule } from './walletTypes';

/** app.config.ts sets these flags. The wallet library is linked only if a contract allows it. */
const { hasApplePay, hasGooglePay } = Constants.expoConfig?.extra ?? {};

export const ApplePayClient: ApplePayModule | null =
  os === 'ios' && hasApplePay ? appleWallet : null;
export const TapAndPayClient: TapAndPayModule | null =
  os === 'android' && hasGooglePay ? googleWallet : null;
