import { StyleSheet, View } from 'react-native';

import { BaseTextInput } from '#/ui/components/BaseTextInput';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

import type { ItemRow } from './POReceiptNoteStore';

interface Props {
  rowData: ItemRow[];
  onChange(itemId: string, text: string): void;
}

/** The order's lines, each with an input for the received quantity. */
export function LineItemsTable({ rowData, onChange }: Props) {
  return (
    <View>
      <View style={styles.row}>
        <Text style={[styles.heading, styles.item]}>Item</Text>
        <Text style={[styles.heading, styles.purchased]}>Purchased</Text>
        <Text style={[styles.heading, styles.received]}>Received</Text>
      </View>
      {rowData.map(({ id, name, purchasedQuantity, currentQuantity }) => (
        <View key={id} style={[styles.row, styles.line]}>
          <Text style={[styles.item, text(15)]} numberOfLines={2}>
            {name}
          </Text>
          <Text style={[styles.purchased, text(16)]} hasFigures>
            {purchasedQuantity} pcs
          </Text>
          <View style={styles.received}>
            <BaseTextInput
              hasFigures
              aria-label={`${name} Received`}
              keyboardType="numeric"
              returnKeyType="next"
              placeholder="Quantity"
              value={currentQuantity?.toString() ?? ''}
              onChangeText={(quantity) => onChange(id, quantity)}
              style={styles.input}
            />
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { minHeight: 52 },
  heading: text(14, colors.dark_neutral_2),
  item: { width: '36%' },
  purchased: { width: '28%', textAlign: 'right' },
  received: { width: '36%', alignItems: 'flex-end', textAlign: 'right' },
  input: {
    ...text(16),
    width: 88,
    height: 44,
    textAlign: 'right',
    borderBottomWidth: 1,
    borderColor: colors.light_neutral_4,
  },
});
