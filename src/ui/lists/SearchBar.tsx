import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Pressable,
  StyleSheet,
  View,
  type StyleProp,
  type TextInput,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';

import { BaseTextInput } from '#/ui/components/BaseTextInput';
import { Icon } from '#/ui/components/Icon';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { colors, text } from '#/ui/theme/theme';

export interface SearchBarProps {
  value?: string;
  onChangeText(text: string): void;
  placeholder: string;
  autoFocus?: boolean;
  /**
   * Phones don't capitalise the search text by default. Some screens can also save it as the name of a
   * new item, and should capitalise it like any other name.
   */
  autoCapitalize?: TextInputProps['autoCapitalize'];
  style?: StyleProp<ViewStyle>;
}

/** A search field with a magnifier icon and a clear button. */
export function SearchBar({
  value = '',
  onChangeText,
  placeholder,
  autoFocus,
  autoCapitalize = 'none',
  style,
}: SearchBarProps) {
  const { t } = useTranslation();
  const input = useRef<TextInput>(null);
  const [isFocused, setFocused] = useState(false);

  const clear = () => {
    onChangeText('');
    input.current?.focus();
  };
  return (
    <View style={[styles.field, isFocused && styles.focused, style]}>
      <Icon name="search" size={20} color={colors.dark_neutral_2} />
      <BaseTextInput
        ref={input}
        role="searchbox"
        aria-label={placeholder}
        value={value}
        onChangeText={onChangeText}
        placeholder={placeholder}
        placeholderTextColor={colors.dark_neutral_2}
        autoFocus={autoFocus}
        autoCorrect={false}
        autoCapitalize={autoCapitalize}
        returnKeyType="search"
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.input}
      />
      {value !== '' && (
        <Pressable
          role="button"
          aria-label={t('common:clear')}
          onPress={clear}
          style={styles.clear}
        >
          <Icon name="cancel" size={18} color={colors.light_neutral_6} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: TOUCH_SIZE,
    paddingLeft: 10,
    borderRadius: 10,
    backgroundColor: 'rgba(143, 143, 148, 0.1)',
  },
  focused: { outlineWidth: 2, outlineStyle: 'solid', outlineColor: colors.info_3 },
  input: {
    ...text(17),
    lineHeight: undefined,
    flex: 1,
    minWidth: 0,
    height: TOUCH_SIZE,
    paddingHorizontal: 8,
    paddingVertical: 0,
    // The container shows the focus ring, so the input needs none of its own.
    outlineWidth: 0,
    boxShadow: 'none',
  },
  clear: {
    width: TOUCH_SIZE,
    height: TOUCH_SIZE,
    borderRadius: TOUCH_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
