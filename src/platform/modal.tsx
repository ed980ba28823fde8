import type { ReactNode } from 'react';
import { Modal, StyleSheet, View } from 'react-native';

export interface ModalLayerProps {
  /** The name that screen readers give the layer. */
  label: string;
  /** True during the exit animation, when the layer is still visible but no longer interactive. */
  isLeaving: boolean;
  /** Called on Escape, the back button, or a screen reader's escape gesture. */
  onRequestClose(): void;
  children: ReactNode;
}

/** A layer above the whole app that blocks touches and screen readers from the content below. */
export function ModalLayer({ label, isLeaving, onRequestClose, children }: ModalLayerProps) {
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={onRequestClose}
      accessibilityLabel={label}
    >
      <View style={[styles.layer, isLeaving && styles.leaving]}>{children}</View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  leaving: { pointerEvents: 'none' },
});
