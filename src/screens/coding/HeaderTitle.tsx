import { StyleSheet } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

/** The title of a picker's level, which can be long. */
export function HeaderTitle({ title }: { title: string }) {
  return (
    <Text style={styles.title} fontWeight="700" numberOfLines={1} role="heading" aria-level={1}>
      {title}
    </Text>
  );
}

const styles = StyleSheet.create({
  title: { ...text(17, colors.dark_neutral_6), flexShrink: 1 },
});
