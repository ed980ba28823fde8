import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { Pressable, StyleSheet, View } from 'react-native';

import { os } from '#/platform/os';
import type { IconName, IconType } from '#/ui/components/Icon';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { colors as palette } from '#/ui/theme/palette';
import { text as textStyleOf } from '#/ui/theme/theme';

export interface ButtonIconProps {
  name: IconName;
  /** The accessibility label. */
  label: string;
  type?: IconType;
  color?: string;
  onPress?: () => void;
  disabled?: boolean;
  disabledStyle?: StyleProp<ViewStyle>;
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  textContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  iconContainerStyle?: StyleProp<ViewStyle>;
  withShadow?: boolean;
}

export function ButtonIcon({
  name,
  label,
  type = 'material',
  color = palette.white,
  onPress,
  disabled = false,
  disabledStyle,
  text,
  textStyle,
  textContainerStyle,
  style,
  iconContainerStyle,
  withShadow = false,
}: ButtonIconProps) {
  const borderWidth = Number(StyleSheet.flatten(iconContainerStyle)?.borderWidth ?? 0);

  return (
    <View style={[styles.container, withShadow && shadows.button, style]}>
      <Pressable
        role="button"
        aria-label={label}
        disabled={disabled}
        onPress={onPress && (() => onPress())}
        style={[
          styles.target,
          text ? styles.targetWithText : null,
          iconContainerStyle,
          disabled && disabledStyle,
        ]}
      >
        <Icon
          name={name}
          type={type}
          size={28}
          color={color}
          style={[styles.glyph, { lineHeight: 36 - 2 * borderWidth }, withShadow && shadows.glyph]}
        />
      </Pressable>
      {text ? (
        <View style={[styles.textContainer, textContainerStyle]}>
          <Text style={[textStyleOf(12, color, '600'), textStyle]}>{text}</Text>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { backgroundColor: '#FFFFFF00' },
  target: {
    width: 56,
    height: 56,
    borderRadius: 56,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'transparent',
  },
  targetWithText: { width: 76, paddingRight: 20 },
  glyph: { padding: 10 },
  textContainer: { position: 'absolute', right: 12, bottom: 12, pointerEvents: 'none' },
});

// iOS can cast a shadow from the whole button. On Android, we use a text shadow on the glyph.
const shadows: { button?: ViewStyle; glyph?: TextStyle } =
  os === 'ios'
    ? {
        button: {
          shadowColor: palette.black,
          shadowOffset: { width: 0, height: 1 },
          shadowOpacity: 0.8,
          shadowRadius: 2,
        },
      }
    : {
        glyph: {
          textShadowColor: palette.lightBlack,
          textShadowOffset: { width: 0, height: 1 },
          textShadowRadius: 6,
        },
      };
