import { StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  show: boolean;
  title: string;
  description: string;
}

export function ErrorBox({ show, title, description }: Props) {
  if (!show) return null;
  return (
    <View style={styles.box} role="alert">
      <Text style={styles.title} fontWeight="600">
        {title}
      </Text>
      <Text style={styles.description}>{description}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: '100%',
    gap: 4,
    paddingVertical: 14,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: colors.danger_1,
  },
  title: text(16, colors.danger_6),
  description: text(14, colors.danger_6),
});
