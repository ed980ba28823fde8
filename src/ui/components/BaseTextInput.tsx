import type { Ref } from 'react';
import type { TextInputProps } from 'react-native';
import { StyleSheet, TextInput } from 'react-native';

import { colors, fontFamily } from '#/ui/theme/theme';

export interface BaseTextInputProps extends TextInputProps {
  ref?: Ref<TextInput>;
  /** The accessibility label. It is required because no visible label is linked to the input. */
  'aria-label': string;
  /** Marks the input as invalid for screen readers. The parent must render the message itself. */
  error?: string;
  /** Uses tabular (fixed-width) digits, for amounts and codes. */
  hasFigures?: boolean;
}

/** React Native's `TextInput` in the app's font. The app's other text fields are built on it. */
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

/** Browsers announce `aria-invalid`. Phones don't, so they get the error as a hint instead. */
const wrong = (error?: string) =>
  error ? { 'aria-invalid': true, accessibilityHint: error } : undefined;

const styles = StyleSheet.create({
  font: { fontFamily, fontWeight: 'normal' },
  figures: { fontVariant: ['tabular-nums'] },
});
