import { StyleSheet, View } from 'react-native';

import { Text } from '#/ui/components/Text';
import { TextAction } from '#/ui/overlays/TextAction';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  title: string;
  closeTitle: string;
  confirmTitle: string;
  onClose(): void;
  onConfirm(): void;
}

/** A picker sheet's header, with a close button on the left and a confirm button on the right. */
export function SheetHeader({ title, closeTitle, confirmTitle, onClose, onConfirm }: Props) {
  return (
    <View style={styles.bar}>
      <TextAction title={closeTitle} onPress={onClose} />
      <Text style={styles.title} fontWeight="600" numberOfLines={2} headingLevel={2}>
        {title}
      </Text>
      <TextAction title={confirmTitle} onPress={onConfirm} fontWeight="600" />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    borderBottomWidth: 1,
    borderColor: colors.light_neutral_2,
  },
  title: { ...text(17), flex: 1, textAlign: 'center' },
});
