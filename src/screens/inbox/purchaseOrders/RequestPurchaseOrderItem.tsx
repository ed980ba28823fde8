import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import type { PurchaseOrderItemRecord } from '#/contracts/records/purchaseOrders';
import { formatAmount } from '#/i18n/formatting';
import { hasNativeDriver } from '#/platform/animation';
import { motionDuration } from '#/platform/motion';
import { FieldRow } from '#/screens/inbox/request/FieldRow';
import { VerticalDashedLine } from '#/screens/inbox/request/VerticalDashedLine';
import { Icon } from '#/ui/components/Icon';
import { Text } from '#/ui/components/Text';
import { TOUCH_SIZE } from '#/ui/components/TouchTarget';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  item: PurchaseOrderItemRecord;
  currency?: string;
}

/** A line item with its amount. Pressing it expands its details. */
export function RequestPurchaseOrderItem({ item, currency }: Props) {
  const [expansion] = useState(() => new Animated.Value(0));
  const [isExpanded, setExpanded] = useState(false);
  const { description = '', totalPurchasedAmount = 0 } = item;

  const toggle = () => {
    if (!isExpanded) setExpanded(true);
    Animated.timing(expansion, {
      toValue: isExpanded ? 0 : 1,
      duration: motionDuration(100),
      easing: Easing.ease,
      useNativeDriver: hasNativeDriver,
    }).start(() => setExpanded(!isExpanded));
  };
  const rotate = expansion.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '90deg'] });

  return (
    <View>
      <Touchable aria-expanded={isExpanded} onPress={toggle} style={styles.row}>
        <Animated.View style={{ transform: [{ rotate }] }}>
          <Icon name="chevron-forward" type="ionicon" size={20} color={colors.dark_neutral_1} />
        </Animated.View>
        <Text style={styles.description} numberOfLines={isExpanded ? undefined : 1}>
          {description}
        </Text>
        <VerticalDashedLine />
        <Text style={styles.amount} fontWeight="500" hasFigures>
          {formatAmount(totalPurchasedAmount, currency)}
        </Text>
      </Touchable>
      {isExpanded && (
        <View style={styles.details}>
          <Details item={item} />
        </View>
      )}
    </View>
  );
}

function Details({ item }: Pick<Props, 'item'>) {
  const { t } = useTranslation();
  const {
    expenseCategory,
    expenseCustomFields = [],
    purchasedQuantity = 0,
    totalPurchasedAmount = 0,
    unitPrice,
  } = item;
  return (
    <>
      {expenseCategory && <FieldRow label={t('common:category')} value={expenseCategory.name} />}
      {expenseCustomFields.map(({ fieldId, fieldLabel, value }) => (
        <FieldRow key={fieldId} label={fieldLabel} value={value || '-'} />
      ))}
      <FieldRow label={t('purchaseOrders:quantity')} value={`${purchasedQuantity}`} />
      {unitPrice ? (
        <FieldRow label={t('purchaseOrders:unitPrice')} value={formatAmount(unitPrice)} />
      ) : null}
      <FieldRow label={t('purchaseOrders:totalPrice')} value={formatAmount(totalPurchasedAmount)} />
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: TOUCH_SIZE,
    paddingHorizontal: 15,
    outlineOffset: -2,
  },
  description: { ...text(15), flexShrink: 1 },
  amount: text(15),
  // The left padding aligns the details with the description.
  details: { paddingLeft: 43, paddingRight: 15, paddingBottom: 8 },
});
