import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ReceivedQuantityStatus } from '#/contracts/purchaseOrders/PurchaseOrders';
import { Text } from '#/ui/components/Text';
import { colors, text } from '#/ui/theme/theme';

/** A badge showing whether a line has been received in full, in part or with a discrepancy. */
export function QuantityStatus({ status }: { status?: ReceivedQuantityStatus }) {
  const { t } = useTranslation();
  const { fill, ink } = (status && looks[status]) ?? neutral;
  return (
    <View style={[styles.badge, { backgroundColor: fill }]}>
      <Text style={[styles.text, { color: ink }]} fontWeight="700">
        {t(`purchaseOrders:${status ?? 'notApplicable'}`)}
      </Text>
    </View>
  );
}

const neutral = { fill: colors.light_neutral_2, ink: colors.dark_neutral_5 };
const warning = { fill: colors.warning_2, ink: colors.warning_6 };
const looks: Partial<Record<ReceivedQuantityStatus, { fill: string; ink: string }>> = {
  [ReceivedQuantityStatus.Full]: { fill: colors.primary_2, ink: colors.primary_6 },
  [ReceivedQuantityStatus.Partial]: warning,
  [ReceivedQuantityStatus.Discrepancy]: warning,
};

const styles = StyleSheet.create({
  badge: { paddingHorizontal: 6, paddingVertical: 2, borderRadius: 4 },
  text: { ...text(11), textTransform: 'uppercase' },
});
