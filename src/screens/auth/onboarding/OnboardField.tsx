import { useState, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';

import { OnboardStyles } from '#/screens/auth/onboarding/OnboardStyles';
import { BaseTextInput, type BaseTextInputProps } from '#/ui/components/BaseTextInput';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

interface Props extends Omit<BaseTextInputProps, 'style' | 'onFocus' | 'onBlur' | 'aria-label'> {
  /** The placeholder is also the accessibility label. It moves above a field that has text. */
  placeholder: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** Content rendered at the end of the row. */
  children?: ReactNode;
}

/** A text field for the sign-in and profile screens. Show its error with an `OnboardError`. */
export function OnboardField({ containerStyle, children, ...field }: Props) {
  const [isFocused, setFocused] = useState(false);
  return (
    <View
      style={[
        OnboardStyles.textInputContainerFixed,
        containerStyle,
        isFocused && { borderBottomColor: colors.info_4 },
        field.error && { borderBottomColor: colors.danger_4 },
      ]}
    >
      {field.value ? (
        <Text style={styles.label} fontWeight="500" numberOfLines={1} aria-hidden>
          {field.placeholder}
        </Text>
      ) : null}
      <BaseTextInput
        autoCapitalize="none"
        autoCorrect={false}
        enablesReturnKeyAutomatically
        placeholderTextColor={colors.dark_neutral_2}
        {...field}
        aria-label={field.placeholder}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[OnboardStyles.textInput, styles.field]}
      />
      {children}
    </View>
  );
}

// The input extends up over its label by this much, to reach the minimum touch target size.
const REACH = TOUCH_SIZE - 39;

const styles = StyleSheet.create({
  label: {
    ...text(12, colors.dark_neutral_2),
    position: 'absolute',
    top: -12,
    left: 0,
    right: 0,
  },
  field: {
    height: TOUCH_SIZE,
    marginTop: -REACH,
    paddingTop: REACH,
    // The row's bottom border shows the focus, so the input needs no indicator of its own.
    boxShadow: 'none',
  },
});
