import { useState, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';

import { OnboardStyles } from '#/screens/auth/onboarding/OnboardStyles';
import { BaseTextInput, type BaseTextInputProps } from '#/ui/components/BaseTextInput';
import { colors } from '#/ui/theme/theme';

interface Props extends Omit<BaseTextInputProps, 'style' | 'onFocus' | 'onBlur'> {
  placeholder: string;
  isWrong?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** What stands at the end of the row. */
  children?: ReactNode;
}

export function OnboardField({ isWrong, containerStyle, children, ...field }: Props) {
  const [isFocused, setFocused] = useState(false);
  return (
    <View
      style={[
        OnboardStyles.textInputContainerFixed,
        containerStyle,
        isFocused && { borderBottomColor: colors.info_4 },
        isWrong && { borderBottomColor: colors.danger_4 },
      ]}
    >
      <BaseTextInput
        aria-label={field.placeholder}
        aria-invalid={isWrong}
        autoCapitalize="none"
        autoCorrect={false}
        enablesReturnKeyAutomatically
        {...field}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={[OnboardStyles.textInput, styles.field]}
      />
      {children}
    </View>
  );
}

// The whole row shows the focus.
const styles = StyleSheet.create({ field: { boxShadow: 'none' } });
