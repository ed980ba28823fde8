import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { PurchaseOrderStatus } from '#/contracts/purchaseOrders/PurchaseOrders';
import type { PurchaseOrderRecord } from '#/contracts/records/purchaseOrders';
import { formatAmount } from '#/i18n/formatting';
import type { MessageKey } from '#/i18n/languages';
import { CreationTime } from '#/screens/expenses/list/CreationTime';
import { Avatar } from '#/ui/components/Avatar';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  order: PurchaseOrderRecord;
  onPress(): void;
}

export function ListItem({ order, onPress }: Props) {
  const { t } = useTranslation();
  const { title, purchasedAmount, currency, createdAt, status, owner } = order;
  const names = (owner?.userNames ?? '').split(' ').slice(0, 2);
  return (
    <Touchable onPress={onPress} style={({ pressed }) => [styles.row, pressed && styles.pressed]}>
      <Avatar userNames={names} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.title} fontWeight="600" numberOfLines={1}>
            {title}
          </Text>
          <Text style={styles.amount} fontWeight="600" hasFigures>
            {formatAmount(purchasedAmount, currency)}
          </Text>
        </View>
        <View style={styles.line}>
          <CreationTime date={createdAt} style={styles.detail} />
          <Text style={styles.detail}>{statusTexts[status] && t(statusTexts[status])}</Text>
        </View>
      </View>
    </Touchable>
  );
}

const statusTexts: Record<PurchaseOrderStatus, MessageKey> = {
  draft: 'purchaseOrders:status.draft',
  closed: 'purchaseOrders:status.closed',
  open: 'purchaseOrders:status.open',
  pending_approval: 'purchaseOrders:status.pendingApproval',
  rejected: 'purchaseOrders:status.rejected',
  returned: 'purchaseOrders:status.returned',
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 64,
    paddingHorizontal: 15,
    paddingVertical: 8,
  },
  pressed: { backgroundColor: colors.touchableHighlight },
  texts: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  title: { ...text(16), flexShrink: 1 },
  amount: { ...text(16), flexShrink: 0, minWidth: 56, textAlign: 'right' },
  detail: text(14, colors.dark_neutral_2),
});
