import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useBackToClose } from '#/platform/backButton';
import { KeyboardAvoidingView } from '#/platform/keyboard';
import { PressArea } from '#/ui/components/PressArea';
import { usePresence } from '#/ui/overlays/usePresence';
import { colors } from '#/ui/theme/theme';

interface Props {
  isOpen: boolean;
  onClose(): void;
  label: string;
  children: ReactNode;
}

/**
 * A bottom sheet rendered inside its screen, so its parent must fill the screen's height. Screens
 * opened from the sheet cover it, and it is still open when they close.
 */
export function EditorSheet({ isOpen, onClose, label, children }: Props) {
  const insets = useSafeAreaInsets();
  const { isPresent, progress } = usePresence(isOpen);
  useBackToClose(useIsFocused() && isOpen, onClose);
  if (!isPresent) return null;
  return (
    <KeyboardAvoidingView style={[StyleSheet.absoluteFill, !isOpen && styles.leaving]}>
      <PressArea onPress={onClose} style={styles.above} />
      <Animated.View
        role="dialog"
        aria-label={label}
        accessibilityViewIsModal
        onAccessibilityEscape={onClose}
        style={[
          styles.sheet,
          {
            paddingBottom: Math.max(insets.bottom, 15),
            opacity: progress,
            transform: [
              { translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [60, 0] }) },
            ],
          },
        ]}
      >
        {children}
      </Animated.View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  leaving: { pointerEvents: 'none' },
  above: { flex: 1, minHeight: 40, cursor: 'auto' },
  sheet: {
    flexShrink: 1,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    backgroundColor: colors.white,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    boxShadow: '0px 0px 10px rgba(0, 0, 0, 0.3)',
  },
});
