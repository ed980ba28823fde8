import { Animated, StyleSheet, View } from 'react-native';

import { itemWidth } from '#/screens/cards/cardGeometry';
import { colors } from '#/ui/theme/theme';

interface Props {
  count: number;
  /** Of the carousel. */
  position: Animated.Value;
}

/** The mark of the current page moves with the pages. */
export function PageDots({ count, position }: Props) {
  if (count < 2) return null;
  const last = count - 1;
  const translateX = position.interpolate({
    inputRange: [0, last * itemWidth],
    outputRange: [0, last * STEP],
    extrapolate: 'clamp',
  });
  return (
    <View style={styles.row} aria-hidden>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={styles.dot} />
      ))}
      <Animated.View style={[styles.dot, styles.current, { transform: [{ translateX }] }]} />
    </View>
  );
}

const SIZE = 8;
const STEP = 2 * SIZE;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: STEP - SIZE },
  dot: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: colors.light_neutral_3,
  },
  current: { position: 'absolute', left: 0, backgroundColor: colors.dark_neutral_5 },
});
