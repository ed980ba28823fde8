import { lazy, Suspense } from 'react';
import { View } from 'react-native';

export interface AddToWalletViewProps {
  /** For a system that doesn't draw the button itself. */
  label: string;
  style: { width: number; height: number };
}

const AddToWalletButton = lazy(async () => {
  const { AddToWalletButton: button } = await import('@expensify/react-native-wallet');
  return { default: button };
});

/** The button that the phone's wallet wants to be seen with, in its own language. */
export function AddToWalletView({ style }: AddToWalletViewProps) {
  return (
    <Suspense fallback={<View style={style} />}>
      <AddToWalletButton buttonType="badge" style={style} />
    </Suspense>
  );
}
