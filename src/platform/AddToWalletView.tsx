import { lazy, Suspense } from 'react';
import { View } from 'react-native';

export interface AddToWalletViewProps {
  /** The button's text in the browser. On phones, the native button has its own. */
  label: string;
  style: { width: number; height: number };
}

const AddToWalletButton = lazy(async () => {
  const { AddToWalletButton: button } = await import('@expensify/react-native-wallet');
  return { default: button };
});

/** The official "Add to Wallet" button, which the operating system draws and localises. */
export function AddToWalletView({ style }: AddToWalletViewProps) {
  return (
    <Suspense fallback={<View style={style} />}>
      <AddToWalletButton buttonType="badge" style={style} />
    </Suspense>
  );
}
