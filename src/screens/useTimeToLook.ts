import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

const LONG_ENOUGH_MS = 500;

/** Money follows a press: whether the item has been in front for long enough that a press can only be meant for it. */
export function useTimeToLook(itemKey: string): boolean {
  const isFocused = useIsFocused();
  const [seen, setSeen] = useState<string>();
  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setTimeout(() => setSeen(itemKey), LONG_ENOUGH_MS);
    return () => {
      clearTimeout(timer);
      setSeen(undefined);
    };
  }, [isFocused, itemKey]);
  return seen === itemKey;
}
