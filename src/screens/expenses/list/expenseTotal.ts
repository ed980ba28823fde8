import type { ExpenseRecord } from '#/contracts/records/expenses';

/** Returns the amount spent, and its value in the account's base currency. */
export function expenseTotal({ reconciliation }: Pick<ExpenseRecord, 'reconciliation'>) {
  const amount = reconciliation.totalAmount || 0;
  return {
    amount,
    currency: reconciliation.currency || '',
    amountInBaseCurrency: amount * (reconciliation.fxRate || 1),
  };
}
