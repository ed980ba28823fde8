import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';

import type { ModalLayerProps } from './modal';

/**
 * An iPhone shows one `Modal` at a time: a second one, opened over the first or while that leaves, never
 * appears. Layers of the window have no such limit.
 */
export function ModalLayer({ isLeaving, onRequestClose, children }: ModalLayerProps) {
  return (
    <FullWindowOverlay>
      <View
        style={[styles.layer, isLeaving && styles.leaving]}
        onAccessibilityEscape={onRequestClose}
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
