/*
 * Draws a close glyph in a square of `TOUCH_SIZE` with a translated label, by passing everything
 * on to `Icon`, which adds the touch target.
 */
import { useTranslation } from 'react-i18next';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';

import { Icon } from '#/ui/components/Icon';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors } from '#/ui/theme/theme';

export interface CloseButtonProps {
  onPress: () => void;
  color?: string;
  /** Use this to position the button. */
  style?: StyleProp<ViewStyle>;
}

export function CloseButton({ onPress, color = colors.dark_neutral_6, style }: CloseButtonProps) {
  const { t } = useTranslation();
  return (
    <Icon
      name="close"
      type="ionicon"
      color={color}
      label={t('common:close')}
      onPress={onPress}
      containerStyle={[styles.target, style]}
    />
  );
}

/**
 * The caller's `style` is merged after this one, so a width or height in it replaces the touch
 * size.
 */
const styles = StyleSheet.create({ target: { width: TOUCH_SIZE, height: TOUCH_SIZE } });
