import { Animated, View } from 'react-native';

import { itemWidth } from '#/screens/cards/cardGeometry';
import { CardStyles } from '#/screens/cards/cardStyles';

interface Props {
  count: number;
  /** The carousel's scroll offset. */
  position: Animated.Value;
}

/** Page dots whose active dot follows the scroll offset. */
export function PageDots({ count, position }: Props) {
  if (count < 2) return null;
  const last = count - 1;
  const translateX = position.interpolate({
    inputRange: [0, last * itemWidth],
    outputRange: [0, last * STEP],
    extrapolate: 'clamp',
  });
  return (
    <View style={CardStyles.dots} aria-hidden>
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={CardStyles.dot} />
      ))}
      <Animated.View
        style={[CardStyles.dot, CardStyles.currentDot, { transform: [{ translateX }] }]}
      />
    </View>
  );
}

/** The distance from one dot to the next. */
const STEP = 16;
