import { useEffect } from 'react';
import { BackHandler } from 'react-native';

export interface BackNavigator {
  current: { canGoBack(): boolean; goBack(): void } | null;
}

/** Navigation and dialogs hear of a phone's own button by themselves. */
export function useBackButton(_navigator: BackNavigator) {}

/** Closes something that is neither a screen nor a dialog, while it is open. */
export function useBackToClose(isOpen: boolean, close: () => void) {
  useEffect(() => {
    if (!isOpen) return undefined;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      close();
      return true;
    });
    return () => subscription.remove();
  }, [isOpen, close]);
}
