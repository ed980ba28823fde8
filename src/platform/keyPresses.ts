import type { GestureResponderEvent } from 'react-native';

/** This is a no-op on phones, where users type on the app's on-screen keypad. */
export function followKeyPresses(_listener: (key: string) => void): () => void {
  return () => {};
}

/** This is a no-op on phones, where no click follows a touch. */
export function preventClickAfter(_touch: GestureResponderEvent) {}

/** These are no-ops on phones, which have no mouse. */
export const pressByMouse = (_press: () => void) => ({});
export const isClickOfMouse = (_press: GestureResponderEvent) => false;
