import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useStores } from '#/stores/StoreContext';

const LONG_ENOUGH_MS = 500;

/**
 * Whether the item has been visible long enough that a press must be meant for it. This keeps a
 * stray tap from approving a payment. Call it from an `observer` component.
 */
export function useTimeToLook(itemKey: string): boolean {
  const { securityStore } = useStores();
  // The security code modal hides the item, and a double tap on its last key could land here.
  const isInFront = useIsFocused() && !securityStore.showSecurityCodeModal;
  const [seen, setSeen] = useState<string>();
  useEffect(() => {
    if (!isInFront) return undefined;
    const timer = setTimeout(() => setSeen(itemKey), LONG_ENOUGH_MS);
    return () => {
      clearTimeout(timer);
      setSeen(undefined);
    };
  }, [isInFront, itemKey]);
  return seen === itemKey;
}
