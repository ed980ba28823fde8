import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useToastFloor } from '#/ui/components/toast/toastFloor';

/** The height of the bar with Approve and Decline, without the safe area. */
const USUAL_HEIGHT = 137;

/**
 * Moves toasts to just above a request's buttons, because at the top they would hide its amount.
 * Until the buttons are measured their usual height counts, so a toast stays put while a request loads.
 */
export function ToastsAboveActions({ height }: { height?: number }) {
  const insets = useSafeAreaInsets();
  useToastFloor(height ?? USUAL_HEIGHT + insets.bottom);
  return null;
}
