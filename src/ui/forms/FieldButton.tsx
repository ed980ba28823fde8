import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

import { ErrorText } from '#/ui/components/ErrorText';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { InputStyle } from '#/ui/components/TextInput';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  label: string;
  value?: string;
  /** The text shown while there is no value. */
  placeholder?: string;
  /** Shows the placeholder in the error colour while there is no value. */
  isRequired?: boolean;
  /** Use "down" if the button opens a picker in place, and "forward" if it opens another screen. */
  chevron?: 'down' | 'forward';
  error?: string;
  onPress(): void;
  containerStyle?: StyleProp<ViewStyle>;
}

/** A button that looks like a text input, for values chosen in a picker or on another screen. */
export function FieldButton({
  label,
  value,
  placeholder = '',
  isRequired = false,
  chevron,
  error,
  onPress,
  containerStyle,
}: Props) {
  return (
    <Pressable
      role="button"
      aria-label={`${label}, ${value || placeholder}`}
      onPress={onPress}
      style={({ pressed }) => [InputStyle.container, containerStyle, pressed && styles.pressed]}
    >
      <Text style={InputStyle.label} fontWeight="500" numberOfLines={1}>
        {label}
      </Text>
      <View style={[styles.line, error && { borderBottomColor: colors.danger_4 }]}>
        <Text
          style={[
            styles.value,
            !value && styles.placeholder,
            !value && isRequired && styles.danger,
          ]}
          fontWeight="500"
          numberOfLines={1}
        >
          {value || placeholder}
        </Text>
        {chevron && (
          <Icon
            name={`chevron-${chevron}`}
            type="ionicon"
            size={18}
            color={colors.light_neutral_6}
          />
        )}
      </View>
      {error && <ErrorText style={styles.error}>{error}</ErrorText>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 32,
    borderBottomWidth: 1,
    borderBottomColor: colors.gray_4,
  },
  value: { ...text(16, colors.dark_neutral_6), flex: 1 },
  placeholder: { color: colors.gray_4 },
  danger: { color: colors.danger_4 },
  error: { marginTop: 6 },
  pressed: { opacity: 0.6 },
});
