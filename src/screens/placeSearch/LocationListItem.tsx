import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { RowButton } from '#/ui/lists/RowButton';
import { colors } from '#/ui/theme/theme';

interface Props {
  text: string;
  icon: ReactNode;
  itemId: string;
  onPress(itemId: string): void;
}

/** A row for a search result, or for an option such as "current location". */
export function LocationListItem({ text, icon, itemId, onPress }: Props) {
  return (
    <RowButton
      title={text}
      left={<View style={styles.icon}>{icon}</View>}
      onPress={() => onPress(itemId)}
      style={styles.row}
    />
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: colors.light_neutral_2,
  },
  icon: { width: 25, alignItems: 'center' },
});
