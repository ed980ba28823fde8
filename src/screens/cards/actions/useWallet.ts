import { useStores } from '#/stores/StoreContext';

/** Returns the enabled wallet, preferring Apple Pay. Call it from an `observer` component. */
export function useWallet(): 'applePay' | 'googlePay' | undefined {
  const { isApplePayEnabled, isGooglePayEnabled } = useStores().configStore;
  if (isApplePayEnabled) return 'applePay';
  return isGooglePayEnabled ? 'googlePay' : undefined;
}
