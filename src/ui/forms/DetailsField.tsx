import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { BaseTextInput, type BaseTextInputProps } from '#/ui/components/BaseTextInput';
import { ErrorText } from '#/ui/components/ErrorText';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { DetailsRowStyles } from '#/ui/styles/DetailsRowStyles';
import { colors } from '#/ui/theme/theme';

interface WithErrorProps {
  error?: string;
  children: ReactNode;
}

/** Wraps a form row and, if there is an error, adds a red border and the message below it. */
export function WithError({ error, children }: WithErrorProps) {
  return (
    <View style={styles.field}>
      <View style={error ? DetailsRowStyles.errorBorder : undefined}>{children}</View>
      {error && <ErrorText style={DetailsRowStyles.errorText}>{error}</ErrorText>}
    </View>
  );
}

interface DetailsFieldProps {
  label: string;
  error?: string;
  /** Content rendered under the label. */
  action?: ReactNode;
  children: ReactNode;
}

/** A labelled row of the form. */
export function DetailsField({ label, error, action, children }: DetailsFieldProps) {
  return (
    <WithError error={error}>
      <View style={[DetailsRowStyles.fieldContainer, styles.row]}>
        <View style={styles.label}>
          <Text
            style={[DetailsRowStyles.fieldName, styles.name, error && DetailsRowStyles.redText]}
          >
            {label}
          </Text>
          {action}
        </View>
        {children}
      </View>
    </WithError>
  );
}

interface DetailsTextFieldProps extends Omit<DetailsFieldProps, 'children'> {
  value: string | null | undefined;
  onChangeText: (text: string) => void;
  placeholder: string;
  input?: Omit<BaseTextInputProps, 'aria-label' | 'value' | 'onChangeText' | 'placeholder'>;
  /** Content rendered after the text input. */
  end?: ReactNode;
}

export function DetailsTextField({
  value,
  onChangeText,
  placeholder,
  input,
  end,
  ...field
}: DetailsTextFieldProps) {
  return (
    <DetailsField {...field}>
      <BaseTextInput
        aria-label={field.label}
        error={field.error}
        value={value ?? ''}
        onChangeText={onChangeText}
        placeholder={placeholder}
        placeholderTextColor={colors.dark_neutral_2}
        {...input}
        style={[DetailsRowStyles.fieldInput, styles.input]}
      />
      {end}
    </DetailsField>
  );
}

const styles = StyleSheet.create({
  field: { backgroundColor: colors.white },
  row: { height: 'auto', minHeight: 48, gap: 12 },
  label: { flexShrink: 0, flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '60%' },
  name: { width: 'auto', flexShrink: 1 },
  input: { flex: 1, minWidth: 0, minHeight: TOUCH_SIZE, width: 'auto' },
});
