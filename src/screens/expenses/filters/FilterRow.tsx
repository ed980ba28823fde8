import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

export interface FilterRowProps {
  title: string;
  icon: ReactNode;
  isSelected: boolean;
  onPress: () => void;
}

export function FilterRow({ title, icon, isSelected, onPress }: FilterRowProps) {
  return (
    <Touchable
      isSelected={isSelected}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        isSelected && styles.selected,
        pressed && styles.pressed,
      ]}
    >
      {icon}
      <Text style={styles.title} fontWeight={isSelected ? '600' : '400'}>
        {title}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 48, paddingHorizontal: 15 },
  selected: { backgroundColor: colors.primary_1 },
  pressed: { backgroundColor: colors.touchableHighlight },
  title: text(16),
});
