import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { ExpenseGroup } from '#/stores/expenses/expenseGroups';

export const DAY_HEIGHT = 36;
export const EXPENSE_HEIGHT = 68;

/** A day, as text, or one of its expenses. */
export type ListRow = string | ExpenseRecord;

/** The rows one below the other, and where each of them begins. */
export function layOutRows(groups: ExpenseGroup[]) {
  const rows: ListRow[] = [];
  const offsets: number[] = [];
  let height = 0;
  const add = (row: ListRow, rowHeight: number) => {
    rows.push(row);
    offsets.push(height);
    height += rowHeight;
  };
  for (const { key, data } of groups) {
    add(key, DAY_HEIGHT);
    for (const expense of data) add(expense, EXPENSE_HEIGHT);
  }
  return { rows, offsets, height };
}
