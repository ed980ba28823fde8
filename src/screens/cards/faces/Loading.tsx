import { LinearGradient } from 'expo-linear-gradient';
import { Animated, StyleSheet, View } from 'react-native';

import { cardHeight, cardWidth } from '#/screens/cards/cardGeometry';
import { CreditCardStyles } from '#/screens/cards/cardStyles';

interface LoadingProps {
  isLoading: boolean;
  position: Animated.Value;
}

/** A diagonal band of light that crosses the card. */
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

// White: between it and "transparent", which is black, some phones draw grey.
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
