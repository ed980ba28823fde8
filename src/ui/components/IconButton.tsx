import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';

import { shadow } from '#/ui/components/Button';
import type { IconName, IconType } from '#/ui/components/Icon';
import { Icon, labelOf } from '#/ui/components/Icon';
import { colors, typography } from '#/ui/theme/theme';

export type IconButtonSize = 'small' | 'medium' | 'large';
export type IconButtonSkin = 'primary' | 'secondary' | 'transparent';

export interface IconButtonProps {
  iconName: IconName;
  iconType?: IconType;
  onClick?: () => void;
  size?: IconButtonSize;
  skin?: IconButtonSkin;
  isDisabled?: boolean;
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
  disabledStyle?: StyleProp<ViewStyle>;
  /** What the button does, for those who don't see the icon. */
  label?: string;
}

export function IconButton({
  iconName,
  iconType = 'material',
  onClick,
  size = 'medium',
  skin = 'primary',
  isDisabled = false,
  isLoading = false,
  containerStyle,
  iconStyle,
  disabledStyle,
  label = labelOf(iconName),
}: IconButtonProps) {
  const isInactive = isDisabled || isLoading;
  const look = skins[skin];

  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={isLoading}
      disabled={isInactive}
      hitSlop={skin === 'transparent' ? 10 : 0}
      onPress={onClick && (() => onClick())}
      style={({ pressed }) => [
        styles.box,
        skin !== 'transparent' && boxes[size],
        { backgroundColor: look.fill },
        isInactive && { backgroundColor: look.fillDisabled },
        pressed && { backgroundColor: look.fillPressed },
        skin === 'primary' && !pressed && shadow(0.1),
        containerStyle,
      ]}
    >
      {isLoading ? (
        <ActivityIndicator size="small" color={colors.dark_neutral_5} />
      ) : (
        <Icon
          name={iconName}
          type={iconType}
          size={glyphSizes[size]}
          color={isDisabled ? colors.light_neutral_5 : colors.dark_neutral_6}
          style={iconStyle}
          disabled={isDisabled}
          disabledStyle={disabledStyle}
        />
      )}
    </Pressable>
  );
}

const skins = {
  primary: {
    fill: colors.primary_3,
    fillPressed: colors.primary_5,
    fillDisabled: colors.primary_1,
  },
  secondary: {
    fill: colors.light_neutral_2,
    fillPressed: colors.light_neutral_4,
    fillDisabled: colors.light_neutral_1,
  },
  transparent: { fill: undefined, fillPressed: undefined, fillDisabled: undefined },
};

const boxes = StyleSheet.create({
  small: { width: 32, height: 32, borderRadius: 16 },
  medium: { width: 40, height: 40, borderRadius: 20 },
  large: { width: 56, height: 56, borderRadius: 28 },
});

const glyphSizes = {
  small: typography.font_size_24,
  medium: typography.font_size_24,
  large: typography.font_size_28,
};

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
