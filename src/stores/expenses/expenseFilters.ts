import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { ExpenseFilterStatus, ExpenseRecord } from '#/contracts/records/expenses';

/** Of the last three at most one is set. */
export interface ExpenseFilters {
  status: ExpenseFilterStatus;
  paymentTypeFilter?: ExpensePaymentType;
  owedToYou: boolean;
  isSubscription: boolean;
}

/** Applies what the platform doesn't filter by. */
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

/** The user paid with their own money and hasn't got it back. */
function isOwedToYou({ paymentType, ownerId, isPaid }: ExpenseRecord, userId: string) {
  const isReimbursed =
    paymentType === ExpensePaymentType.Reimbursable || paymentType === ExpensePaymentType.Mileage;
  return isReimbursed && ownerId === userId && !isPaid;
}
