import { Pressable, StyleSheet } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text, type FontWeight } from '#/ui/theme/theme';

interface Props {
  title: string;
  onPress(): void;
  fontWeight?: FontWeight;
  color?: string;
}

/** A text-only button for the headers and footers of sheets and dialogs. */
export function TextAction({ title, onPress, fontWeight = '400', color = colors.info_4 }: Props) {
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.target, pressed && styles.pressed]}
    >
      <Text style={text(17, color)} fontWeight={fontWeight}>
        {title}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  target: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 15, borderRadius: 10 },
  pressed: { opacity: 0.5 },
});
