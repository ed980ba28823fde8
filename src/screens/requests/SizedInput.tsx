import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { BaseTextInput, type BaseTextInputProps } from '#/ui/components/BaseTextInput';
import { Text } from '#/ui/components/Text';

interface Props extends Omit<BaseTextInputProps, 'style' | 'value'> {
  value: string;
  /** The style of the container, which is sized by the text. */
  style: StyleProp<ViewStyle>;
  textStyle: TextStyle;
  align?: 'left' | 'right';
}

/**
 * An input that grows with its text. Browsers give inputs a fixed size, so an invisible copy of the
 * text sets the size instead.
 */
export function SizedInput({ value, style, textStyle, align = 'left', ...field }: Props) {
  return (
    <View style={style}>
      <Text aria-hidden hasFigures={field.hasFigures} style={[textStyle, styles.unseen]}>
        {/* The zero-width space gives an empty last line its height. */}
        {`${value}\u200B`}
      </Text>
      <BaseTextInput
        {...field}
        value={value}
        style={[styles.input, textStyle, { textAlign: align }, !field.multiline && styles.line]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  input: {
    position: 'absolute',
    inset: 0,
    width: '100%',
    height: '100%',
    textAlignVertical: 'top',
    borderWidth: 0,
    outlineWidth: 0,
    boxShadow: 'none',
  },
  // An explicit line height would push a single line off-centre in the input on iOS.
  line: { lineHeight: undefined, textAlignVertical: 'center' },
});
