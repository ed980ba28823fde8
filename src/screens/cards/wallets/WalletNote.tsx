import { StyleSheet } from 'react-native';

import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  text: string;
  isSmall?: boolean;
}

export function WalletNote({ text: note, isSmall = false }: Props) {
  return <Text style={[styles.note, isSmall && styles.small]}>{note}</Text>;
}

const styles = StyleSheet.create({
  note: { ...text(15, colors.dark_neutral_2), lineHeight: 50, textAlign: 'center' },
  small: { fontSize: 13 },
});
