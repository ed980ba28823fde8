import type { ApplePayModule, TapAndPayModule } from './walletTypes';

// A browser has no wallet that cards could be added to.
export const ApplePayClient: ApplePayModule | null = null;
export const TapAndPayClient: TapAndPayModule | null = null;
