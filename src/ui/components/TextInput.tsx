import type { Ref } from 'react';
import type {
  TextInput as NativeTextInput,
  StyleProp,
  TextInputProps as NativeTextInputProps,
  ViewStyle,
} from 'react-native';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { BaseTextInput } from '#/ui/components/BaseTextInput';
import { Text } from '#/ui/components/Text';
import { touchEnd } from '#/ui/components/touchEnd';
import { colors, text } from '#/ui/theme/theme';

export interface TextInputProps extends Pick<
  NativeTextInputProps,
  'placeholder' | 'keyboardType' | 'returnKeyType' | 'autoFocus' | 'caretHidden'
> {
  label: string;
  value: string;
  onChangeText: (text: string) => void;
  onSubmit?: () => void;
  onBlur?: () => void;
  onTouch?: () => void;
  inputRef?: Ref<NativeTextInput>;
  isLoading?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

export function TextInput({
  label,
  onSubmit,
  onBlur,
  onTouch,
  inputRef,
  isLoading = false,
  containerStyle,
  ...field
}: TextInputProps) {
  return (
    <View style={[InputStyle.container, containerStyle]}>
      <Text style={InputStyle.label} fontWeight="500">
        {label}
      </Text>
      <View style={styles.row} {...touchEnd(onTouch)}>
        <BaseTextInput
          {...field}
          ref={inputRef}
          aria-label={label}
          onSubmitEditing={onSubmit && (() => onSubmit())}
          onBlur={onBlur && (() => onBlur())}
          style={InputStyle.input}
        />
        {isLoading && (
          <View style={styles.loading}>
            <ActivityIndicator size="small" color={colors.activityIndicator} />
          </View>
        )}
      </View>
    </View>
  );
}

export const InputStyle = StyleSheet.create({
  container: { marginVertical: 10, marginHorizontal: 20 },
  label: text(14, colors.dark_neutral_3),
  input: {
    ...text(16, colors.dark_neutral_6, '500'),
    // A line height of its own would push the text off the middle of the field on iOS.
    lineHeight: undefined,
    height: 32,
    flexGrow: 1,
    flexShrink: 1,
    padding: 0,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray_4,
  },
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  loading: {
    height: 32,
    paddingLeft: 8,
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colors.gray_4,
  },
});
