import type { ReactNode } from 'react';
import { Modal, StyleSheet, View } from 'react-native';

export interface ModalLayerProps {
  /** The name that screen readers give the layer. */
  label: string;
  /** Still to be seen while it leaves, but out of reach. */
  isLeaving: boolean;
  /** Asked for by Escape, the back button or a screen reader's gesture. */
  onRequestClose(): void;
  children: ReactNode;
}

/** A layer above the whole app, which keeps touches and screen readers from what lies below. */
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
