import { useState, type ComponentProps } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { colors } from '#/ui/theme/theme';

import { Overlay, type OverlayProps } from './Overlay';

interface Props extends OverlayProps {
  /** Without a scrim the sheet casts a shadow on the screen behind it. */
  hasScrim?: boolean;
}

/** A white panel that slides up from the bottom. Long content needs its own scroll view. */
export function BottomSheet({ children, hasScrim = true, ...overlay }: Props) {
  const window = useWindowDimensions();
  const [height, setHeight] = useState(window.height);

  return (
    <Overlay {...overlay} scrimColor={hasScrim ? undefined : 'transparent'}>
      {(progress) => (
        <Panel
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          style={[
            !hasScrim && styles.shadow,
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
        </Panel>
      )}
    </Overlay>
  );
}

/** The insets are read inside the overlay, because the screen that opened it may have others. */
function Panel({ style, ...props }: ComponentProps<typeof Animated.View>) {
  const insets = useSafeAreaInsets();
  const maxHeight = useWindowDimensions().height - insets.top - 24;
  return (
    <Animated.View
      {...props}
      style={[styles.panel, { maxHeight, paddingBottom: insets.bottom }, style]}
    />
  );
}

const styles = StyleSheet.create({
  panel: {
    marginTop: 'auto',
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    backgroundColor: colors.white,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
  },
  shadow: { boxShadow: '0px 0px 5px rgba(0, 0, 0, 0.5)' },
});
