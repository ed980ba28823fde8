import type { ExpenseRecord } from '#/contracts/records/expenses';

/** What was spent, and what that is in the account's own currency. */
export function expenseTotal({ reconciliation }: Pick<ExpenseRecord, 'reconciliation'>) {
  const amount = reconciliation.totalAmount || 0;
  return {
    amount,
    currency: reconciliation.currency || '',
    amountInBaseCurrency: amount * (reconciliation.fxRate || 1),
  };
}
