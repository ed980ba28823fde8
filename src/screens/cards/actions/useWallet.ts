import { useStores } from '#/stores/StoreContext';

/** The wallet that the user is told about; Apple's comes first. For observers. */
export function useWallet(): 'applePay' | 'googlePay' | undefined {
  const { isApplePayEnabled, isGooglePayEnabled } = useStores().configStore;
  if (isApplePayEnabled) return 'applePay';
  return isGooglePayEnabled ? 'googlePay' : undefined;
}
