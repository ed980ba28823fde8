import { useEffectEvent, useInsertionEffect, useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View } from 'react-native';

import type { ModalLayerProps } from './modal';

interface OpenLayer {
  element: HTMLElement;
  requestClose(): void;
}

/** The open layers, with the topmost last. */
const open: OpenLayer[] = [];

/**
 * Uses the `inert` attribute to keep focus and pointer events in the topmost layer. The `Modal` of
 * react-native-web pulls the focus back instead, even while it is fading out and the user has moved
 * on.
 */
export function ModalLayer({ label, isLeaving, onRequestClose, children }: ModalLayerProps) {
  const frame = useRef<View & HTMLElement>(null);
  const dialog = useRef<View & HTMLElement>(null);
  const opener = useRef<Element>(null);
  const requestClose = useEffectEvent(onRequestClose);

  // An insertion effect records the opener before an autofocus field in the layer takes the focus.
  useInsertionEffect(() => {
    if (!isLeaving) opener.current = document.activeElement;
  }, [isLeaving]);

  useLayoutEffect(() => {
    const element = frame.current;
    if (isLeaving || !element) return;
    const layer = { element, requestClose: () => requestClose() };
    open.push(layer);
    reachOnlyUppermost();
    if (!element.contains(document.activeElement)) dialog.current?.focus({ preventScroll: true });

    return () => {
      const { activeElement, body } = document;
      const hasFocus = activeElement === body || element.contains(activeElement);
      open.splice(open.indexOf(layer), 1);
      reachOnlyUppermost();
      if (hasFocus && opener.current instanceof HTMLElement) {
        opener.current.focus({ preventScroll: true });
      }
    };
  }, [isLeaving]);

  return createPortal(
    <View ref={frame} style={styles.frame}>
      <View
        ref={dialog}
        role="dialog"
        aria-modal={!isLeaving}
        aria-label={label}
        tabIndex={-1}
        style={styles.dialog}
        {...{ inert: isLeaving }}
      >
        {children}
      </View>
    </View>,
    document.body,
  );
}

/** Asks the topmost layer to close. Returns false if no layer is open. */
export function closeUppermostLayer(): boolean {
  const layer = open.at(-1);
  layer?.requestClose();
  return layer !== undefined;
}

export const isLayerOpen = () => open.length > 0;

function closeByKey(event: KeyboardEvent) {
  if (isEscape(event)) closeUppermostLayer();
}

export const isEscape = ({ key, repeat, isComposing }: KeyboardEvent) =>
  key === 'Escape' && !repeat && !isComposing;

function reachOnlyUppermost() {
  const uppermost = open.at(-1)?.element;
  for (const element of document.body.children) {
    if (element instanceof HTMLElement) {
      element.inert = uppermost !== undefined && element !== uppermost;
    }
  }
  if (uppermost) document.addEventListener('keydown', closeByKey);
  else document.removeEventListener('keydown', closeByKey);
}

const styles = StyleSheet.create({
  frame: { position: 'fixed', inset: 0, zIndex: 9999 } as object,
  dialog: { flex: 1, outlineWidth: 0 },
});
