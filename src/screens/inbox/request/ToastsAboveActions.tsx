import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useToastFloor } from '#/ui/components/toast/toastFloor';

/** The height of the bar with Approve and Decline, without the safe area. */
const USUAL_HEIGHT = 137;

/**
 * Moves toasts to just above a request's buttons, because at the top they would hide its amount. It
 * assumes the usual height until the buttons are measured, so toasts don't jump during a load.
 */
export function ToastsAboveActions({ height }: { height?: number }) {
  const insets = useSafeAreaInsets();
  useToastFloor(height ?? USUAL_HEIGHT + insets.bottom);
  return null;
}
