import { Pressable, StyleSheet, Switch, View, type StyleProp, type ViewStyle } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export interface SwitchRowProps {
  title: string;
  explanation?: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  isDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A row with a switch. Pressing anywhere on the row toggles it. */
export function SwitchRow({
  title,
  explanation,
  value,
  onValueChange,
  isDisabled = false,
  style,
}: SwitchRowProps) {
  return (
    <Pressable
      role="switch"
      aria-checked={value}
      aria-label={title}
      accessibilityHint={explanation}
      disabled={isDisabled}
      onPress={() => onValueChange(!value)}
      style={[styles.row, isDisabled && styles.disabled, style]}
    >
      <View style={styles.texts}>
        <Text style={text(16)}>{title}</Text>
        {explanation ? <Text style={styles.explanation}>{explanation}</Text> : null}
      </View>
      <View style={styles.picture} {...onlySeen}>
        <Switch disabled={isDisabled} value={value} {...look} />
      </View>
    </Pressable>
  );
}

/** The whole row is the accessible control, so the native switch is only a visual indicator. */
const onlySeen = { 'aria-hidden': true, inert: true };

const look = {
  trackColor: { true: colors.primary_4, false: colors.light_neutral_3 },
  thumbColor: colors.white,
  // react-native-web uses this separate prop for the thumb's colour when the switch is on.
  activeThumbColor: colors.white,
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 15,
    backgroundColor: colors.white,
  },
  picture: { pointerEvents: 'none' },
  disabled: { opacity: 0.5 },
  texts: { flex: 1, gap: 2 },
  explanation: text(13, colors.dark_neutral_2),
});
