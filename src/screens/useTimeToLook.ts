import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useStores } from '#/stores/StoreContext';
import { TIME_TO_LOOK_MS } from '#/ui/components/useRestAfterWork';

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
    const timer = setTimeout(() => setSeen(itemKey), TIME_TO_LOOK_MS);
    return () => {
      clearTimeout(timer);
      setSeen(undefined);
    };
  }, [isInFront, itemKey]);
  return seen === itemKey;
}
