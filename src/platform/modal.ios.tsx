import { useLayoutEffect } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import type { ModalLayerProps } from './modal';

/**
 * An iPhone shows one `Modal` at a time: a second one, opened over the first or while that leaves, never
 * appears. Layers of the window have no such limit.
 */
export function ModalLayer({ isLeaving, onRequestClose, children }: ModalLayerProps) {
  // It would lie over the layer, and write into the field below. A field of the layer has its turn later.
  useLayoutEffect(() => Keyboard.dismiss(), []);

  return (
    <FullWindowOverlay>
      <View
        // Without a view of its own nobody would hear the gesture.
        collapsable={false}
        onAccessibilityEscape={onRequestClose}
        style={[styles.layer, isLeaving && styles.leaving]}
      >
        {children}
      </View>
    </FullWindowOverlay>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  leaving: { pointerEvents: 'none' },
});
