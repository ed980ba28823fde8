import type { NavigationAction } from '@react-navigation/native';
import { useEffect } from 'react';
import { BackHandler } from 'react-native';

export interface BackNavigator {
  current: { canGoBack(): boolean; goBack(): void } | null;
}

/** This is a no-op on phones, where navigators and modals handle the back button themselves. */
export function useBackButton(_navigator: BackNavigator) {}

/** While `isOpen`, the back button calls `close`. Use it for UI other than screens and dialogs. */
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

/** Only an iPhone's back gesture reaches the navigation while `useBackToClose` waits for it. */
export const closesOnlyPart = (_navigation: NavigationAction): boolean => false;
