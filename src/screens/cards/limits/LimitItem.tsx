import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface LimitItemProps {
  active: boolean;
  name: string;
  value: string;
  detailsElement?: ReactNode;
}

export function LimitItem({ active, name, value, detailsElement }: LimitItemProps) {
  if (!active) return null;
  return (
    <View style={styles.item}>
      <View style={styles.row}>
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.value} hasFigures>
          {value}
        </Text>
      </View>
      {detailsElement}
    </View>
  );
}

const styles = StyleSheet.create({
  item: {
    gap: 4,
    paddingVertical: 14,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.light_neutral_3,
  },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  name: { ...text(16, colors.dark_neutral_2), flexShrink: 1 },
  value: text(16, colors.dark_neutral_6, '500'),
});
