import type { ExpenseRecord } from '#/contracts/records/expenses';
import { formatDate } from '#/i18n/dates';
import dayjs from '#/i18n/dayjs';

/** The expenses of one day. */
export interface ExpenseGroup {
  /** The day as text. */
  key: string;
  data: ExpenseRecord[];
}

/** Newest first. */
export function sortExpense(a: ExpenseRecord, b: ExpenseRecord): number {
  if (a.createdAt === b.createdAt) return 0;
  return a.createdAt > b.createdAt ? -1 : 1;
}

/** Expects the newest first. Formats one date a day, as thousands would cost noticeable time. */
export function groupExpensesByDay(expenses: ExpenseRecord[], dateFormat: string): ExpenseGroup[] {
  const groups: ExpenseGroup[] = [];
  let group: ExpenseGroup | undefined;
  let startOfDay = 0;
  for (const expense of expenses) {
    if (!group || Date.parse(expense.createdAt) < startOfDay) {
      startOfDay = dayjs(expense.createdAt).startOf('day').valueOf();
      group = { key: formatDate(expense.createdAt, dateFormat), data: [] };
      groups.push(group);
    }
    group.data.push(expense);
  }
  return groups;
}
