import { Animated, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';

import { colors } from '#/ui/theme/theme';

import { Overlay, type OverlayProps } from './Overlay';

/** A page that slides up over the whole app. */
export function FullScreenDialog({ children, ...overlay }: OverlayProps) {
  const { height } = useWindowDimensions();
  return (
    <Overlay {...overlay} scrimColor="transparent">
      {(progress) => (
        // This wrapper covers the scrim, so a tap can't close the page while it is still sliding
        // up.
        <View style={styles.place}>
          <StatusBar barStyle="dark-content" />
          <Animated.View
            style={[
              styles.page,
              {
                transform: [
                  {
                    translateY: progress.interpolate({
                      inputRange: [0, 1],
                      outputRange: [height, 0],
                    }),
                  },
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
  place: { flex: 1 },
  page: { flex: 1, backgroundColor: colors.white },
});
