import type { ExpenseRecord } from '#/contracts/records/expenses';
import { formatDate } from '#/i18n/dates';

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

/** Remembers the texts: writing the days of thousands of expenses takes noticeable time. */
export function createDayFormatter(dateFormat: string): (startOfDay: Date) => string {
  const texts = new Map<number, string>();
  return (startOfDay) => {
    const text = texts.get(+startOfDay) ?? formatDate(startOfDay, dateFormat);
    texts.set(+startOfDay, text);
    return text;
  };
}

/** Expects the newest first. */
export function groupExpensesByDay(
  expenses: ExpenseRecord[],
  formatDay: (startOfDay: Date) => string,
): ExpenseGroup[] {
  const groups: ExpenseGroup[] = [];
  let group: ExpenseGroup | undefined;
  let startOfDay = '';
  for (const expense of expenses) {
    if (!group || expense.createdAt < startOfDay) {
      const day = new Date(expense.createdAt);
      day.setHours(0, 0, 0, 0);
      startOfDay = day.toISOString();
      group = { key: formatDay(day), data: [] };
      groups.push(group);
    }
    group.data.push(expense);
  }
  return groups;
}
