import type { Ref } from 'react';
import type { TextInputProps } from 'react-native';
import { StyleSheet, TextInput } from 'react-native';

import { colors, fontFamily } from '#/ui/theme/theme';

export interface BaseTextInputProps extends TextInputProps {
  ref?: Ref<TextInput>;
  /** What belongs in the field, for those who don't see what stands beside it. */
  'aria-label': string;
  /** What is wrong with the text; the owner shows it. */
  error?: string;
  /** Digits of one width, for amounts and codes. */
  hasFigures?: boolean;
}

/** The platform's text field in the app's font, which every other field is made of. */
export function BaseTextInput({ error, hasFigures = false, style, ...props }: BaseTextInputProps) {
  return (
    <TextInput
      maxFontSizeMultiplier={1}
      placeholderTextColor={colors.gray_4}
      underlineColorAndroid="transparent"
      {...wrong(error)}
      {...props}
      style={[styles.font, hasFigures && styles.figures, style]}
    />
  );
}

/** Browsers know wrong fields; phones read out what they are told after the field's name. */
const wrong = (error?: string) =>
  error ? { 'aria-invalid': true, accessibilityHint: error } : undefined;

const styles = StyleSheet.create({
  font: { fontFamily, fontWeight: 'normal' },
  figures: { fontVariant: ['tabular-nums'] },
});
