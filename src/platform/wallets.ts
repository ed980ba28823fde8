import { CONFIG } from '#/config';

import { appleWallet } from './appleWallet';
import { googleWallet } from './googleWallet';
import { os } from './os';
import type { ApplePayModule, TapAndPayModule } from './walletTypes';

// Each is missing on a phone that its wallet doesn't exist for, and in a build without wallets.
export const ApplePayClient: ApplePayModule | null =
  CONFIG.HAS_WALLETS && os === 'ios' ? appleWallet : null;
export const TapAndPayClient: TapAndPayModule | null =
  CONFIG.HAS_WALLETS && os === 'android' ? googleWallet : null;
