import {
  useNavigation,
  usePreventRemoveContext,
  useRoute,
  type NavigationAction,
} from '@react-navigation/native';
import { useEffect, useId } from 'react';

import type { BackNavigator } from './backButton';

/** The route keys of the screens on which the back gesture closes something else first. */
const covered = new Set<string>();

export function useBackButton(_navigator: BackNavigator) {}

/**
 * An iPhone has no back button, but a gesture that closes the whole screen. While `isOpen`, it calls
 * `close` instead.
 */
export function useBackToClose(isOpen: boolean, close: () => void) {
  const id = useId();
  const navigation = useNavigation();
  const { key } = useRoute();
  const { setPreventRemove, notifyPreventRemove } = usePreventRemoveContext();
  useEffect(() => {
    if (!isOpen) return undefined;
    // The phone then leaves the screen open, and only reports the gesture. `usePreventRemove` would
    // hold up every other navigation too.
    setPreventRemove(id, key, true);
    notifyPreventRemove();
    covered.add(key);
    const stopListening = navigation.addListener('beforeRemove', (event) => {
      if (!closesOnlyPart(event.data.action)) return;
      event.preventDefault();
      close();
    });
    return () => {
      stopListening();
      covered.delete(key);
      setPreventRemove(id, key, false);
      notifyPreventRemove();
    };
  }, [isOpen, close, id, key, navigation, setPreventRemove, notifyPreventRemove]);
}

/** Whether the navigation is a back gesture that `useBackToClose` answers. */
export const closesOnlyPart = ({ type, source }: NavigationAction): boolean =>
  type === 'POP' && source !== undefined && covered.has(source);
