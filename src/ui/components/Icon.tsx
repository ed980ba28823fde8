import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Pressable, StyleSheet, View } from 'react-native';

import { colors } from '#/ui/theme/theme';

export type IconType = 'material' | 'ionicon';
export type IconName = keyof typeof MaterialIcons.glyphMap | keyof typeof Ionicons.glyphMap;

export interface IconProps {
  name: IconName;
  type?: IconType;
  size?: number;
  color?: string;
  /** The style of the glyph itself. */
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  disabledStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** What the icon does, for those who don't see it. */
  label?: string;
}

export function Icon({
  name,
  type = 'material',
  size = 24,
  color = colors.dark_neutral_6,
  style,
  containerStyle,
  disabled = false,
  disabledStyle,
  onPress,
  label,
}: IconProps) {
  const boxStyle = [
    { minWidth: size, minHeight: size },
    styles.box,
    containerStyle,
    disabled && disabledStyle,
  ];
  const glyph = { size, color, style, 'aria-hidden': true };
  const drawing =
    type === 'ionicon' ? (
      <Ionicons name={name as keyof typeof Ionicons.glyphMap} {...glyph} />
    ) : (
      <MaterialIcons name={name as keyof typeof MaterialIcons.glyphMap} {...glyph} />
    );

  if (!onPress) {
    return (
      <View style={boxStyle} role={label ? 'img' : undefined} aria-label={label}>
        {drawing}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      aria-label={label ?? labelOf(name)}
      hitSlop={10}
      disabled={disabled}
      onPress={onPress}
      style={boxStyle}
    >
      {drawing}
    </Pressable>
  );
}

/** A spoken name for an icon button that was given none: "chevron-back" reads "chevron back". */
export const labelOf = (name: IconName) => name.replaceAll('-', ' ');

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
