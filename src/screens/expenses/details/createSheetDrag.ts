import { PanResponder } from 'react-native';

import type { ExpenseDetailsStore } from './ExpenseDetailsStore';

/** Creates the sheet's drag gesture. It claims only moving touches, so taps reach the children. */
export function createSheetDrag(store: ExpenseDetailsStore) {
  let hasMoved = false;
  const start = () => {
    hasMoved = true;
    store.onPanResponderGrant();
  };
  const end = (_event: unknown, { dy }: { dy: number }) => {
    store.handleMoveEnd(dy);
    setTimeout(() => (hasMoved = false));
  };
  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > 2 || Math.abs(dy) > 2,
    onPanResponderGrant: start,
    onPanResponderMove: store.onPanResponderMove,
    onPanResponderRelease: end,
    onPanResponderTerminate: end,
  });
  /** Wraps a tap handler to ignore the click that a browser fires at the end of a drag. */
  const onTap = (action: () => void) => () => {
    if (!hasMoved) action();
  };
  return { panHandlers, onTap };
}

/**
 * Spread this on a view around the dragged one. In a browser, the outermost view with responder
 * handlers is never asked whether it wants to take over a touch.
 */
export const aroundDrag = { onStartShouldSetResponder: () => false };
