import { StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

/** Shows the current document's position, like "2/3". Touches pass through it. */
export function DocumentCounter({ position, count }: { position: number; count: number }) {
  return (
    <View style={styles.place}>
      <Text style={styles.count} fontWeight="600" hasFigures>
        {position}/{count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 2,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  count: {
    ...text(15, colors.white),
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: 'rgba(60, 66, 72, 0.8)',
  },
});
