import { StyleSheet } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

export function WalletNote({ text: note }: { text: string }) {
  return <Text style={styles.note}>{note}</Text>;
}

const styles = StyleSheet.create({
  note: { ...text(15, colors.dark_neutral_2), lineHeight: 50, textAlign: 'center' },
});
