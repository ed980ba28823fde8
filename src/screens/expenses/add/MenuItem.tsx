import { StyleSheet, View } from 'react-native';

import type { ExpensePaymentType } from '#/contracts/expenses/expenses';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  title: string;
  subtitle: string;
  type: ExpensePaymentType;
  onPress: (type: ExpensePaymentType) => void;
}

export function MenuItem({ title, subtitle, type, onPress }: Props) {
  return (
    <Touchable
      onPress={() => onPress(type)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <Text style={styles.title} fontWeight="600">
          {title}
        </Text>
        <Text style={styles.subtitle}>{subtitle}</Text>
      </View>
      <Icon name="chevron-right" size={24} color={colors.info_4} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 10,
    width: '100%',
    paddingVertical: 12,
    paddingHorizontal: 15,
  },
  pressed: { backgroundColor: colors.touchableHighlight },
  texts: { alignItems: 'flex-end', gap: 2 },
  title: { ...text(17, colors.info_4), textAlign: 'right' },
  subtitle: { ...text(15, colors.dark_neutral_3), maxWidth: 250, textAlign: 'right' },
});
