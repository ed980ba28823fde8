import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';

import { colors } from '#/ui/theme/theme';

import { Overlay, type OverlayProps } from './Overlay';

/** A white panel in the middle of the screen. */
export function Dialog({ children, ...overlay }: OverlayProps) {
  const { height } = useWindowDimensions();
  return (
    <Overlay {...overlay} scrimColor={colors.dark_with_opacity}>
      {(progress) => (
        <View style={styles.centre}>
          <Animated.View
            style={[
              styles.panel,
              {
                maxHeight: height * 0.8,
                opacity: progress,
                transform: [
                  { scale: progress.interpolate({ inputRange: [0, 1], outputRange: [0.94, 1] }) },
                ],
              },
            ]}
          >
            {children}
          </Animated.View>
        </View>
      )}
    </Overlay>
  );
}

const styles = StyleSheet.create({
  centre: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    pointerEvents: 'box-none',
  },
  panel: {
    width: '100%',
    maxWidth: 340,
    backgroundColor: colors.white,
    borderRadius: 16,
    overflow: 'hidden',
    boxShadow: '0px 12px 32px rgba(0, 0, 0, 0.18)',
  },
});
