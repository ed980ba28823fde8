import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useStores } from '#/stores/StoreContext';

const LONG_ENOUGH_MS = 500;

/**
 * Money follows a press: whether the item has been in front for long enough that a press can only be
 * meant for it. For observers.
 */
export function useTimeToLook(itemKey: string): boolean {
  const { securityStore } = useStores();
  // Nobody sees it while a code is typed, and the last key may be pressed twice.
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
