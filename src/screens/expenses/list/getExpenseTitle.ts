import type { TFunction } from 'i18next';

import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import { getPerDiemDateRange } from '#/stores/perDiem/perDiemDates';

type TitledExpense = Pick<ExpenseRecord, 'paymentType' | 'perDiem'> & { title?: string | null };

/** Per-diem trips are titled by their dates. All other expenses use their own title. */
export function getExpenseTitle(
  t: TFunction,
  paymentType: ExpensePaymentType,
  perDiem: ExpenseRecord['perDiem'],
  title: string | null | undefined,
): string {
  if (paymentType === ExpensePaymentType.PerDiem && perDiem) {
    const dateRange = getPerDiemDateRange(perDiem.stops);
    return t('expenses:startNewPerDiemExpense', { dateRange });
  }
  return title ?? '';
}

export function getExpenseTitleFromExpense(t: TFunction, expense?: TitledExpense): string {
  return expense ? getExpenseTitle(t, expense.paymentType, expense.perDiem, expense.title) : '';
}

/** The title for an inbox message, whose data has `perDiem` next to the expense, not inside it. */
export function getExpenseTitleFromExpenseRequestMessageData(
  t: TFunction,
  {
    expense,
    perDiem,
  }: { expense: Omit<TitledExpense, 'perDiem'> } & Pick<TitledExpense, 'perDiem'>,
): string {
  return getExpenseTitle(t, expense.paymentType, perDiem, expense.title);
}
