import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors } from '#/ui/theme/theme';

interface Props {
  title: string;
  onPress?(): void;
  isDisabled?: boolean;
  /** Whether the row stands for a choice that is made; absent for rows that only lead somewhere. */
  isSelected?: boolean;
  /** What stands at the row's right end. */
  right?: ReactNode;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** A whole row that acts as one button. */
export function RowButton({
  title,
  onPress,
  isDisabled,
  isSelected,
  right,
  style,
  titleStyle,
}: Props) {
  return (
    <Pressable
      role="button"
      aria-pressed={isSelected}
      accessibilityState={{ selected: isSelected, disabled: isDisabled }}
      disabled={isDisabled}
      onPress={onPress}
      style={({ pressed }) => [style, pressed && { backgroundColor: colors.touchableHighlight }]}
    >
      <Text style={titleStyle}>{title}</Text>
      {right}
    </Pressable>
  );
}
