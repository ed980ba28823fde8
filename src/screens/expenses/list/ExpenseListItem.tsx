import { comparer } from 'mobx';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ExpenseStatus } from '#/contracts/expenses/expenses';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import { formatAmount } from '#/i18n/amounts';
import { CreationTime } from '#/screens/expenses/list/CreationTime';
import { ExpenseStatusIcon } from '#/screens/expenses/list/ExpenseStatusIcon';
import { expenseTotal } from '#/screens/expenses/list/expenseTotal';
import { getExpenseTitleFromExpense } from '#/screens/expenses/list/getExpenseTitle';
import { Assets } from '#/ui/assets/Assets';
import { Picture } from '#/ui/components/Picture';
import { Text } from '#/ui/components/Text';
import { Touchable } from '#/ui/components/Touchable';
import { colors, text } from '#/ui/theme/theme';

export const EXPENSE_HEIGHT = 68;

interface Props {
  expense: ExpenseRecord;
  openExpense: (expense: ExpenseRecord) => void;
  baseCurrency: string;
}

/** Props are compared structurally, so a list reload re-renders only the rows that changed. */
export const ExpenseListItem = memo(function ExpenseListItem({
  expense,
  openExpense,
  baseCurrency,
}: Props) {
  const { t } = useTranslation();
  const { status, subscription } = expense;
  const { amount, currency, amountInBaseCurrency } = expenseTotal(expense);

  return (
    <Touchable
      onPress={() => {
        if (status !== ExpenseStatus.Archived) openExpense(expense);
      }}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.title} fontWeight="600" numberOfLines={1}>
            {getExpenseTitleFromExpense(t, expense)}
          </Text>
          {subscription && (
            <Picture
              source={Assets.Subscriptions.SubscriptionFlag}
              label={t('subscriptions:subscription', { count: 1 })}
              style={styles.flag}
            />
          )}
          <Text style={styles.amount} fontWeight="600" hasFigures numberOfLines={1}>
            {formatAmount(amount, currency)}
          </Text>
        </View>
        <View style={styles.line}>
          <CreationTime date={expense.createdAt} style={styles.detail} />
          <Text style={[styles.detail, styles.atEnd]} hasFigures>
            {formatAmount(amountInBaseCurrency, baseCurrency)}
          </Text>
        </View>
      </View>
      <ExpenseStatusIcon expense={expense} />
    </Touchable>
  );
}, comparer.structural);

const styles = StyleSheet.create({
  row: {
    // Reversed, so the icon shows on the left but screen readers read it after the texts.
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 10,
    height: EXPENSE_HEIGHT,
    paddingHorizontal: 15,
  },
  pressed: { backgroundColor: colors.touchableHighlight },
  texts: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { ...text(16), flexShrink: 1 },
  flag: { width: 12, height: 12 },
  amount: { ...text(16), flexShrink: 0, minWidth: 56, marginLeft: 'auto', textAlign: 'right' },
  detail: text(14, colors.dark_neutral_2),
  atEnd: { marginLeft: 'auto' },
});
