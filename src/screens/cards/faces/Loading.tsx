import { LinearGradient } from 'expo-linear-gradient';
import { Animated, StyleSheet, View } from 'react-native';

import { cardHeight, cardWidth } from '#/screens/cards/cardGeometry';
import { CreditCardStyles } from '#/screens/cards/cardStyles';

interface LoadingProps {
  isLoading: boolean;
  position: Animated.Value;
}

/** The loading shimmer: a diagonal band of light that sweeps across the card. */
export function Loading({ isLoading, position }: LoadingProps) {
  if (!isLoading) return null;
  return (
    <View style={CreditCardStyles.loadingContainer} pointerEvents="none">
      <Animated.View style={[styles.band, { transform: [{ translateX: position }] }]}>
        <LinearGradient
          colors={[clear, clear, clear, '#ffffff55', clear, clear, clear]}
          start={{ x: 0, y: 1 }}
          end={{ x: 1, y: 0 }}
          style={styles.light}
        />
      </Animated.View>
    </View>
  );
}

// This is transparent white. "transparent" is black, which turns the gradient grey on some phones.
const clear = '#ffffff00';

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: -1.5 * cardHeight,
    width: 3 * cardWidth,
    height: 3 * cardHeight,
  },
  light: { flex: 1 },
});
