import { useState, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { BaseTextInput, type BaseTextInputProps } from '#/ui/components/BaseTextInput';
import { ErrorText } from '#/ui/components/ErrorText';
import { Text } from '#/ui/components/Text';
import { touchEnd } from '#/ui/components/touchEnd';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

export interface TextInputProps extends Omit<
  BaseTextInputProps,
  'aria-label' | 'style' | 'ref' | 'multiline' | 'onBlur' | 'onSubmitEditing'
> {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  onSubmit?: () => void;
  onBlur?: () => void;
  onTouch?: () => void;
  inputRef?: BaseTextInputProps['ref'];
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Content rendered at the end of the field, such as a button. */
  right?: ReactNode;
}

/** A labelled single-line text field. An `error` turns its underline red and is shown below it. */
export function TextInput({
  label,
  onSubmit,
  onBlur,
  onFocus,
  onTouch,
  inputRef,
  isLoading = false,
  containerStyle,
  right,
  ...field
}: TextInputProps) {
  const [isFocused, setFocused] = useState(false);
  return (
    <View style={[InputStyle.container, containerStyle]}>
      <Text style={InputStyle.label} fontWeight="500" aria-hidden>
        {label}
      </Text>
      <View
        style={[
          styles.row,
          isFocused && { borderBottomColor: colors.info_4 },
          field.error && { borderBottomColor: colors.danger_4 },
        ]}
        {...touchEnd(onTouch)}
      >
        <BaseTextInput
          {...field}
          ref={inputRef}
          aria-label={label}
          onSubmitEditing={onSubmit && (() => onSubmit())}
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={() => {
            setFocused(false);
            onBlur?.();
          }}
          style={[InputStyle.input, styles.input]}
        />
        {isLoading && <ActivityIndicator size="small" color={colors.activityIndicator} />}
        {right}
      </View>
      {field.error && <ErrorText style={styles.error}>{field.error}</ErrorText>}
    </View>
  );
}

const LINE = { borderBottomWidth: 1, borderBottomColor: colors.gray_4 };

export const InputStyle = StyleSheet.create({
  container: { marginVertical: 10, marginHorizontal: 20 },
  label: text(14, colors.dark_neutral_3),
  input: {
    ...text(16, colors.dark_neutral_6, '500'),
    // An explicit line height would push the text off the field's vertical centre on iOS.
    lineHeight: undefined,
    height: 32,
    flexGrow: 1,
    flexShrink: 1,
    padding: 0,
    ...LINE,
  },
});

// The input extends up over its label by this much, to reach the minimum touch target size.
const REACH = TOUCH_SIZE - 31;

const styles = StyleSheet.create({
  // The row has the underline instead of the input, so that it also runs under the spinner and
  // `right`.
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 32, ...LINE },
  input: {
    minWidth: 0,
    height: TOUCH_SIZE,
    marginTop: -REACH,
    paddingTop: REACH,
    borderBottomWidth: 0,
    boxShadow: 'none',
  },
  error: { marginTop: 6 },
});
