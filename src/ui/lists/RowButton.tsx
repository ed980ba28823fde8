import type { ReactNode } from 'react';
import {
  Pressable,
  StyleSheet,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { pressedState } from '#/ui/accessibility';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

export interface RowButtonProps {
  title: string;
  /** Truncates the title after this many lines. */
  titleLines?: number;
  subtitle?: string;
  onPress?(): void;
  isDisabled?: boolean;
  /** The selected state of a selectable row. Leave it undefined for rows that only navigate. */
  isSelected?: boolean;
  /** `left` and `right` are rendered at the ends of the row, such as an icon or a value. */
  left?: ReactNode;
  right?: ReactNode;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** A whole row that acts as one button. */
export function RowButton({
  title,
  titleLines,
  subtitle,
  onPress,
  isDisabled,
  isSelected,
  left,
  right,
  style,
  titleStyle,
}: RowButtonProps) {
  const name = (
    <Text
      style={[styles.title, !subtitle && styles.alone, isDisabled && styles.disabled, titleStyle]}
      numberOfLines={titleLines}
    >
      {title}
    </Text>
  );
  return (
    <Pressable
      role="button"
      {...pressedState(isSelected, isDisabled)}
      disabled={isDisabled}
      onPress={onPress && (() => onPress())}
      style={({ pressed }) => [styles.row, style, pressed && styles.pressed]}
    >
      {left}
      {subtitle ? (
        <View style={styles.texts}>
          {name}
          <Text style={styles.subtitle}>{subtitle}</Text>
        </View>
      ) : (
        name
      )}
      {right}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 15,
    // Draw the focus ring inside the row, or the list would clip it.
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.touchableHighlight },
  texts: { flex: 1, gap: 2, paddingVertical: 10 },
  title: text(16),
  alone: { flex: 1 },
  disabled: { color: colors.dark_neutral_1 },
  subtitle: text(14, colors.dark_neutral_2),
});
