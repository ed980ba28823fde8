import { StyleSheet } from 'react-native';

import { FieldRow } from '#/screens/inbox/request/FieldRow';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { RowButton } from '#/ui/lists/RowButton';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  label: string;
  value?: string;
  /** An 'action' row is pressable and opens the screen where the value is picked. */
  valueStyle?: 'neutral' | 'warning' | 'action';
  valueOnClick?: () => void;
  /** The placeholder of an 'action' row without a value. */
  actionLabel?: string;
}

/** A row with one detail of a forwarded receipt. */
export function InlineDetails({
  label,
  value,
  valueStyle = 'neutral',
  valueOnClick,
  actionLabel,
}: Props) {
  if (valueStyle !== 'action') {
    const color = valueStyle === 'warning' ? colors.warning_5 : undefined;
    return <FieldRow label={label} value={value} valueColor={color} />;
  }
  return (
    <RowButton
      title={label}
      titleStyle={styles.label}
      onPress={valueOnClick}
      style={styles.action}
      right={
        <>
          <Text style={[styles.value, !value && styles.placeholder]}>{value || actionLabel}</Text>
          <Icon name="chevron-forward" type="ionicon" size={20} color={colors.light_neutral_5} />
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  action: {
    minHeight: 52,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: colors.light_neutral_2,
  },
  label: { ...text(16, undefined, '500'), minWidth: '35%' },
  value: { ...text(16), flexShrink: 1, textAlign: 'right' },
  placeholder: { color: colors.dark_neutral_2 },
});
