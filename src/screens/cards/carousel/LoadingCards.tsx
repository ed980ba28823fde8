import { StyleSheet, View } from 'react-native';

import { cardHeight, cardWidth, measures } from '#/screens/cards/cardGeometry';
import { Skeleton } from '#/ui/components/Skeleton';

/** A skeleton of a card and its amounts, shown while the cards load. */
export function LoadingCards() {
  const row = (index: number) => ({
    x: 0,
    y: cardHeight + 90 + index * 40,
    width: cardWidth,
    height: 18,
  });
  return (
    <View style={styles.place}>
      <Skeleton
        width={cardWidth}
        height={cardHeight + 230}
        shapes={[
          { x: 0, y: 0, width: cardWidth, height: cardHeight, radius: measures.radius },
          { x: cardWidth / 2 - 40, y: cardHeight + 34, width: 80, height: 16 },
          ...[0, 1, 2].map(row),
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ place: { alignItems: 'center', paddingTop: 44 } });
