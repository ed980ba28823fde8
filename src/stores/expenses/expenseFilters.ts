import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { ExpenseFilterStatus, ExpenseRecord } from '#/contracts/records/expenses';

/** Apart from `status`, at most one filter is set at a time. */
export interface ExpenseFilters {
  status: ExpenseFilterStatus;
  paymentTypeFilter?: ExpensePaymentType;
  owedToYou: boolean;
  isSubscription: boolean;
}

/** Applies the filters that the server doesn't support. */
export function filterExpenses(
  expenses: ExpenseRecord[],
  { paymentTypeFilter, owedToYou, isSubscription }: ExpenseFilters,
  userId: string | undefined,
): ExpenseRecord[] {
  if (paymentTypeFilter) {
    return expenses.filter(({ paymentType }) => paymentType === paymentTypeFilter);
  }
  if (owedToYou && userId) return expenses.filter((expense) => isOwedToYou(expense, userId));
  if (isSubscription) return expenses.filter(({ subscription }) => Boolean(subscription));
  return expenses;
}

/** Whether the user paid with their own money and hasn't been reimbursed yet. */
function isOwedToYou({ paymentType, ownerId, isPaid }: ExpenseRecord, userId: string) {
  const isReimbursed =
    paymentType === ExpensePaymentType.Reimbursable || paymentType === ExpensePaymentType.Mileage;
  return isReimbursed && ownerId === userId && !isPaid;
}
