/*
 * Places a caption above a group of samples. The samples sit side by side and wrap onto further
 * lines when they run out of width, which the row limits to that of its parent.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

/** A captioned line of the gallery. */
export function Row({ caption, children }: { caption: string; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text style={text(12, colors.dark_neutral_2)}>{caption}</Text>
      <View style={styles.items}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, maxWidth: '100%' },
  items: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
});
