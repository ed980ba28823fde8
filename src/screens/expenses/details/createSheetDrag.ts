import { PanResponder } from 'react-native';

import type { ExpenseDetailsStore } from './ExpenseDetailsStore';

/** Takes over a touch that moves; any other stays a tap on what lies below the finger. */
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
  /** The sheet follows the pointer, and a browser takes the end of a drag for a click on it. */
  const onTap = (action: () => void) => () => {
    if (!hasMoved) action();
  };
  return { panHandlers, onTap };
}

/**
 * For a view around the one that is dragged: in a browser the outermost view that deals with touches
 * is never asked whether it takes one over.
 */
export const aroundDrag = { onStartShouldSetResponder: () => false };
