import type { GestureResponderEvent } from 'react-native';

type Listener = (key: string) => void;

const listeners: Listener[] = [];

function report(event: KeyboardEvent) {
  const isForOthers = event.ctrlKey || event.metaKey || event.altKey || event.repeat;
  if (isForOthers || event.target instanceof HTMLInputElement) return;
  listeners.at(-1)?.(event.key);
}

/** Listens to key presses outside text fields. Only the most recently added listener is called. */
export function followKeyPresses(listener: Listener): () => void {
  if (listeners.length === 0) document.addEventListener('keydown', report);
  listeners.push(listener);
  return () => {
    listeners.splice(listeners.indexOf(listener), 1);
    if (listeners.length === 0) document.removeEventListener('keydown', report);
  };
}

/**
 * Browsers click where a touch has ended, even on what has taken the place of the touched element.
 * That element hears of the end in any case.
 */
export function preventClickAfter({ nativeEvent }: GestureResponderEvent) {
  const touched = nativeEvent.target as unknown as Element;
  touched.addEventListener('touchend', (event) => event.preventDefault(), { once: true });
}

/**
 * Presses a key as soon as the mouse goes down on it. A browser clicks only where the mouse is also
 * released, and a keypad that is still sliding in has moved on by then.
 */
export const pressByMouse = (press: () => void) => ({
  onMouseDown({ button, detail }: MouseEvent) {
    if (button === 0 && detail) press();
  },
});

/** Only a mouse counts its clicks: those of keyboards and screen readers have no number. */
export const isClickOfMouse = ({ nativeEvent }: GestureResponderEvent) =>
  Boolean((nativeEvent as unknown as MouseEvent).detail);
