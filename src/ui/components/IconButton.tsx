/*
 * Draws a round button from three layers: a box whose fill follows the skin and state, an icon or
 * a spinner, and a `TouchTarget` that takes the presses. The touch target reports through
 * `setTouched` whether it is being pressed, and the box picks its fill from that. The inner `Icon`
 * gets no `onPress`, so it doesn't add a second touch target.
 */
import { useState } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { shadow } from '#/ui/components/Button';
import type { IconName, IconType } from '#/ui/components/Icon';
import { Icon } from '#/ui/components/Icon';
import { TouchTarget } from '#/ui/components/TouchTarget';
import { colors, typography } from '#/ui/theme/theme';

export type IconButtonSize = 'small' | 'medium' | 'large';
export type IconButtonSkin = 'primary' | 'secondary' | 'transparent';

export interface IconButtonProps {
  iconName: IconName;
  /** The accessibility label. */
  label: string;
  iconType?: IconType;
  onClick?: () => void;
  size?: IconButtonSize;
  skin?: IconButtonSkin;
  /**
   * A disabled button keeps its icon in a paler colour, while a loading one replaces it with a
   * spinner. Both use the disabled fill.
   */
  isDisabled?: boolean;
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * It is merged after the rotation for `isOpen`, so a `transform` in it replaces that rotation.
   */
  iconStyle?: StyleProp<TextStyle>;
  /**
   * This styles the box of the icon, not that of the button, and has no effect during loading,
   * when no icon is rendered.
   */
  disabledStyle?: StyleProp<ViewStyle>;
  /**
   * Whether the menu that the button controls is open. If so, the icon rotates, turning "+" into
   * "×".
   */
  isOpen?: boolean;
}

export function IconButton({
  iconName,
  label,
  iconType = 'material',
  onClick,
  size = 'medium',
  skin = 'primary',
  isDisabled = false,
  isLoading = false,
  containerStyle,
  iconStyle,
  disabledStyle,
  isOpen,
}: IconButtonProps) {
  const isInactive = isDisabled || isLoading;
  const look = skins[skin];
  const [isTouched, setTouched] = useState(false);
  // Loading can start while the finger is still down. The button then shows the disabled fill at
  // once, not the pressed one.
  const isPressed = isTouched && !isInactive;

  return (
    <View
      style={[
        styles.box,
        skin !== 'transparent' && boxes[size],
        { backgroundColor: look.fill },
        isInactive && { backgroundColor: look.fillDisabled },
        isPressed && { backgroundColor: look.fillPressed },
        skin === 'primary' && !isPressed && shadow(0.1),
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
          style={[isOpen && styles.turned, iconStyle]}
          disabled={isDisabled}
          disabledStyle={disabledStyle}
        />
      )}
      <TouchTarget
        label={label}
        isDisabled={isDisabled}
        isBusy={isLoading}
        isExpanded={isOpen}
        onPress={onClick}
        onPressedChange={setTouched}
      />
    </View>
  );
}

/**
 * The box merges the normal, disabled and pressed fills in that order. An inactive button is never
 * pressed, so the last two don't compete.
 */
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

/**
 * Each radius is half the side, which makes the box a circle. The transparent skin skips these
 * sizes, so its box fits the content unless `containerStyle` says otherwise.
 */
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

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  turned: { transform: [{ rotate: '45deg' }] },
});
