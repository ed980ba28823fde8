import { useIsFocused } from '@react-navigation/native';
import { observable, runInAction } from 'mobx';
import { useId, useLayoutEffect } from 'react';

const GAP = 10;

const floors = observable.map<string, number>();

/** The bottom offset that the focused screen wants for toasts and the offline notice, if any. */
export const toastFloor = (): number | undefined => [...floors.values()].pop();

/**
 * While the screen is focused, every toast stands just above `height`, whatever position it asked
 * for. That includes a toast which the previous screen has left behind.
 */
export function useToastFloor(height: number) {
  const id = useId();
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (!isFocused) return;
    runInAction(() => floors.set(id, height + GAP));
    return () => runInAction(() => void floors.delete(id));
  }, [id, isFocused, height]);
}
