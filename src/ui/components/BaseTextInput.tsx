import type { Ref } from 'react';
import type { TextInputProps } from 'react-native';
import { StyleSheet, TextInput } from 'react-native';

import { colors, fontFamily } from '#/ui/theme/theme';

export interface BaseTextInputProps extends TextInputProps {
  ref?: Ref<TextInput>;
}

/** The platform's text field in the app's font, which every other field is made of. */
export function BaseTextInput({ style, ...props }: BaseTextInputProps) {
  return (
    <TextInput
      maxFontSizeMultiplier={1}
      placeholderTextColor={colors.gray_4}
      underlineColorAndroid="transparent"
      {...props}
      style={[styles.font, style]}
    />
  );
}

const styles = StyleSheet.create({ font: { fontFamily, fontWeight: 'normal' } });
