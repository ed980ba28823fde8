import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import type { ExpenseRecord } from '#/contracts/records/expenses';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

interface Props {
  expense: Pick<ExpenseRecord, 'subscription'>;
  openSubscriptionDetails: () => void;
}

/** Shows the subscription that this expense is a charge of. */
export function ExpenseSubscriptionDetails({ expense, openSubscriptionDetails }: Props) {
  const { t } = useTranslation();
  return (
    <Touchable onPress={openSubscriptionDetails} style={styles.box}>
      <View style={styles.line}>
        <Text style={text(14)} fontWeight="700">
          {t('subscriptions:subscription', { count: 1 })}
        </Text>
        <Text style={text(14, colors.info_4)}>{t('subscriptions:viewDetails')}</Text>
      </View>
      <Text style={text(12)} numberOfLines={1}>
        {expense.subscription?.description}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: {
    justifyContent: 'center',
    gap: 6,
    height: 70,
    marginVertical: 10,
    marginHorizontal: 15,
    paddingHorizontal: 15,
    borderRadius: 5,
    backgroundColor: colors.light_neutral_1,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
});
