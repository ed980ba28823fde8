/*
 * Renders a text button with an optional icon before or after the title, and swaps both for a
 * spinner during loading. `Pressable` passes its pressed state to the render function, where
 * `colorWhen` turns it into one colour for the title and the icon. Presses are blocked while the
 * button is disabled, loading or resting.
 */
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';

import type { IconName, IconType } from '#/ui/components/Icon';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { useRestAfterWork } from '#/ui/components/useRestAfterWork';
import { colors, text } from '#/ui/theme/theme';

export interface LinkButtonProps {
  title: string;
  /**
   * It is called without the press event, so a function with optional parameters can be passed
   * directly.
   */
  onClick?: () => void;
  variant?: 'info' | 'danger';
  isDisabled?: boolean;
  isLoading?: boolean;
  iconName?: IconName;
  iconType?: IconType;
  /** Without a position no icon is shown. */
  iconPosition?: 'start' | 'end';
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * It can't change the text colour, because the colour of the current state is merged after it.
   */
  textStyle?: StyleProp<TextStyle>;
}

export function LinkButton({
  title,
  onClick,
  variant = 'info',
  isDisabled = false,
  isLoading = false,
  iconName,
  iconType = 'material',
  iconPosition,
  containerStyle,
  textStyle,
}: LinkButtonProps) {
  const look = variants[variant];
  // Resting blocks presses but doesn't change the look, because `colorWhen` considers only
  // `isDisabled`.
  const isResting = useRestAfterWork(isLoading);
  // The disabled colour goes before the pressed one, so a button that is disabled during a press
  // looks disabled at once.
  const colorWhen = (isPressed: boolean) => {
    if (isDisabled) return look.disabled;
    return isPressed ? look.pressed : look.normal;
  };

  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-busy={isLoading}
      disabled={isDisabled || isLoading || isResting}
      onPress={onClick && (() => onClick())}
      style={[styles.row, containerStyle]}
    >
      {({ pressed }) => {
        // The spinner is as high as a line of the title, so the row doesn't change its height when
        // loading starts or ends, as long as the title fits on one line and `textStyle` keeps the
        // line height.
        if (isLoading) {
          return (
            <ActivityIndicator
              size="small"
              color={colors.dark_neutral_5}
              style={{ height: styles.title.lineHeight }}
            />
          );
        }
        const color = colorWhen(pressed);
        return (
          <>
            {iconName && iconPosition === 'start' && (
              <Icon name={iconName} type={iconType} size={18} color={color} />
            )}
            <Text style={[styles.title, textStyle, { color }]}>{title}</Text>
            {iconName && iconPosition === 'end' && (
              <Icon name={iconName} type={iconType} size={14} color={color} />
            )}
          </>
        );
      }}
    </Pressable>
  );
}

const variants = {
  info: { normal: colors.info_4, pressed: colors.info_6, disabled: colors.light_neutral_4 },
  danger: { normal: colors.danger_4, pressed: colors.danger_6, disabled: colors.danger_2 },
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    minWidth: TOUCH_SIZE,
    minHeight: TOUCH_SIZE,
  },
  title: { ...text(16, colors.info_4, '600'), flexShrink: 1 },
});
