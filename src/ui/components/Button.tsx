import type { StyleProp, ViewStyle } from 'react-native';
import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';

import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { useRestAfterWork } from '#/ui/components/useRestAfterWork';
import type { FontWeight } from '#/ui/theme/theme';
import { colors, text } from '#/ui/theme/theme';

export type ButtonSkin = 'primary' | 'secondary' | 'tertiary' | 'link' | 'danger';
export type ButtonSize = 'medium' | 'small';

export interface ButtonProps {
  title: string;
  onClick?: () => void;
  skin?: ButtonSkin;
  size?: ButtonSize;
  isDisabled?: boolean;
  isLoading?: boolean;
  isExpanded?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  fontWeight?: FontWeight;
}

export function Button({
  title,
  onClick,
  skin = 'primary',
  size = 'medium',
  isDisabled = false,
  isLoading = false,
  isExpanded = false,
  containerStyle,
  fontWeight = '600',
}: ButtonProps) {
  const isInactive = isDisabled || isLoading;
  const isResting = useRestAfterWork(isLoading);
  const look = skins[skin];

  // The order matters: `containerStyle` may set margins, but must not override the padding or the
  // pressed and disabled colours.
  const boxStyle = (isPressed: boolean): StyleProp<ViewStyle> => [
    styles.box,
    { backgroundColor: look.fill },
    containerStyle,
    isExpanded && styles.expanded,
    skin !== 'link' && [
      sizes[size].box,
      isInactive && { backgroundColor: look.fillDisabled },
      isPressed && { backgroundColor: look.fillPressed },
      !isPressed && look.shadowOpacity > 0 && shadow(look.shadowOpacity),
    ],
  ];
  const titleStyle = (isPressed: boolean) => [
    sizes[size].text,
    { color: look.text },
    isPressed && { color: look.textPressed },
    isInactive && { color: look.textDisabled, opacity: look.textOpacityDisabled },
  ];

  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-busy={isLoading}
      disabled={isInactive || isResting}
      onPress={onClick && (() => onClick())}
      style={({ pressed }) => boxStyle(pressed)}
    >
      {({ pressed }) =>
        isLoading ? (
          <ActivityIndicator
            size="small"
            color={look.spinner ?? look.text}
            style={{ height: sizes[size].text.lineHeight }}
          />
        ) : (
          <Text style={[styles.title, titleStyle(pressed)]} fontWeight={fontWeight}>
            {title}
          </Text>
        )
      }
    </Pressable>
  );
}

interface SkinLook {
  fill: string;
  fillPressed: string;
  fillDisabled: string;
  text: string;
  textPressed: string;
  textDisabled: string;
  textOpacityDisabled?: number;
  /** The spinner's colour, for skins whose text colour is invisible on the disabled background. */
  spinner?: string;
  shadowOpacity: number;
}

const noFill = { fill: 'transparent', fillPressed: 'transparent', fillDisabled: 'transparent' };

const skins: Record<ButtonSkin, SkinLook> = {
  primary: {
    fill: colors.primary_3,
    fillPressed: colors.primary_5,
    fillDisabled: colors.primary_1,
    text: colors.dark_neutral_5,
    textPressed: colors.dark_neutral_5,
    textDisabled: colors.light_neutral_5,
    shadowOpacity: 0.1,
  },
  secondary: {
    fill: colors.light_neutral_2,
    fillPressed: colors.light_neutral_3,
    fillDisabled: colors.light_neutral_1,
    text: colors.dark_neutral_5,
    textPressed: colors.dark_neutral_5,
    textDisabled: colors.light_neutral_5,
    shadowOpacity: 0.12,
  },
  tertiary: {
    ...noFill,
    text: colors.danger_4,
    textPressed: colors.danger_6,
    textDisabled: colors.danger_1,
    shadowOpacity: 0,
  },
  link: {
    ...noFill,
    text: colors.info_4,
    textPressed: colors.info_5,
    textDisabled: colors.info_4,
    textOpacityDisabled: 0.5,
    shadowOpacity: 0,
  },
  danger: {
    fill: colors.danger_4,
    fillPressed: colors.danger_5,
    fillDisabled: colors.danger_1,
    text: colors.white,
    textPressed: colors.white,
    textDisabled: colors.white,
    spinner: colors.danger_4,
    shadowOpacity: 0.1,
  },
};

const sizes = {
  medium: {
    box: { paddingVertical: 12, paddingHorizontal: 40, borderRadius: 24 },
    text: text(17),
  },
  small: {
    box: { paddingVertical: 10, paddingHorizontal: 24, borderRadius: 20 },
    text: text(15),
  },
};

/** The sharp one-point shadow under raised buttons. */
export const shadow = (shadowOpacity: number): ViewStyle => ({
  shadowColor: colors.dark_neutral_6,
  shadowOffset: { width: 0, height: 1 },
  shadowOpacity,
  shadowRadius: 0,
  elevation: 1,
});

const styles = StyleSheet.create({
  box: {
    minWidth: TOUCH_SIZE,
    minHeight: TOUCH_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 2,
  },
  expanded: { flexDirection: 'row', width: '100%' },
  title: { flexShrink: 1, textAlign: 'center' },
});
