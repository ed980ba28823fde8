/*
 * Draws a glyph from one of two icon sets in a centred box, and puts a `TouchTarget` in that box
 * if there is an `onPress`. The glyph itself is hidden from screen readers, so the label goes to
 * one other place: the touch target of a pressable icon, or else the box, which then has the image
 * role.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';

import { TouchTarget } from '#/ui/components/TouchTarget';
import { colors } from '#/ui/theme/theme';

export type IconType = 'material' | 'ionicon';
/**
 * This accepts names of both sets, so the compiler doesn't check that a name belongs to the chosen
 * `type`. The caller must pair them.
 */
export type IconName = keyof typeof MaterialIcons.glyphMap | keyof typeof Ionicons.glyphMap;

interface Look {
  name: IconName;
  type?: IconType;
  size?: number;
  color?: string;
  /** The style of the glyph itself. */
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * This disables the touch target and applies `disabledStyle`. The glyph keeps its colour.
   */
  disabled?: boolean;
  /**
   * It is merged after `containerStyle`, so it wins where both set the same property.
   */
  disabledStyle?: StyleProp<ViewStyle>;
}

/** A pressable icon must have an accessibility label. For other icons, the label is optional. */
export type IconProps = Look &
  ({ onPress?: () => void; label: string } | { onPress?: undefined; label?: string });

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
  const glyph = { size, color, style, 'aria-hidden': true };
  return (
    <View
      style={[
        { minWidth: size, minHeight: size },
        styles.box,
        containerStyle,
        disabled && disabledStyle,
      ]}
      role={label && !onPress ? 'img' : undefined}
      aria-label={onPress ? undefined : label}
    >
      {type === 'ionicon' ? (
        <Ionicons name={name as keyof typeof Ionicons.glyphMap} {...glyph} />
      ) : (
        <MaterialIcons name={name as keyof typeof MaterialIcons.glyphMap} {...glyph} />
      )}
      {onPress && <TouchTarget label={label} isDisabled={disabled} onPress={onPress} />}
    </View>
  );
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
