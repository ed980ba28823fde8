import type { TFunction } from 'i18next';

import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { ExpenseRecord } from '#/contracts/records/expenses';
import { getPerDiemDateRange } from '#/stores/perDiem/perDiemDates';

type TitledExpense = Pick<ExpenseRecord, 'paymentType' | 'perDiem'> & { title?: string | null };

/** Trips are named after their days, all others as their owner named them. */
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

/** For a message of the inbox, which keeps the trip beside the expense. */
export function getExpenseTitleFromExpenseRequestMessageData(
  t: TFunction,
  {
    expense,
    perDiem,
  }: { expense: Omit<TitledExpense, 'perDiem'> } & Pick<TitledExpense, 'perDiem'>,
): string {
  return getExpenseTitle(t, expense.paymentType, perDiem, expense.title);
}
