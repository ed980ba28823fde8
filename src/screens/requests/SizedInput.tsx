import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { BaseTextInput, type BaseTextInputProps } from '#/ui/components/BaseTextInput';
import { Text } from '#/ui/components/Text';

interface Props extends Omit<BaseTextInputProps, 'style' | 'value'> {
  value: string;
  /** Of the box, which takes the size of the text. */
  style: StyleProp<ViewStyle>;
  textStyle: TextStyle;
  align?: 'left' | 'right';
}

/** Browsers give a field a size of its own: an unseen text beneath makes room for what is typed. */
export function SizedInput({ value, style, textStyle, align = 'left', ...field }: Props) {
  return (
    <View style={style}>
      <Text aria-hidden hasFigures={field.hasFigures} style={[textStyle, styles.unseen]}>
        {/* A last line that is still empty counts only with something on it. */}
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
  // A line height of its own would push a single line off the middle of the field on iOS.
  line: { lineHeight: undefined, textAlignVertical: 'center' },
});
