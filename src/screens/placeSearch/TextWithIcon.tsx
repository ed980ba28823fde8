import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { RemoveButton } from '#/ui/components/RemoveButton';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { RowButton } from '#/ui/lists/RowButton';
import { colors } from '#/ui/theme/theme';

interface Props {
  value: string;
  placeholder: string;
  icon: ReactNode;
  onPress(): void;
  onDelete?(): void;
}

/** A pressable row for one stop of a trip. It shows the place, or a placeholder if none is set. */
export function TextWithIcon({ value, placeholder, icon, onPress, onDelete }: Props) {
  return (
    <View style={styles.row}>
      <RowButton
        title={value || placeholder}
        titleLines={1}
        titleStyle={!value && styles.placeholder}
        left={icon}
        onPress={onPress}
        style={styles.button}
      />
      {onDelete && (
        <RemoveButton
          name={value || placeholder}
          onRemove={onDelete}
          containerStyle={styles.delete}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    borderBottomWidth: 1,
    borderBottomColor: colors.light_neutral_2,
  },
  button: { flex: 1, height: '100%' },
  placeholder: { color: colors.dark_neutral_2 },
  delete: { width: TOUCH_SIZE, height: TOUCH_SIZE, marginRight: 4 },
});
