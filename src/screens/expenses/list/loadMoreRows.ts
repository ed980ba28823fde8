import { when } from 'mobx';

import type { ExpenseListSource } from '#/stores/expenses/ExpenseListSource';

/** A filter may hide all of a page; then the next one is needed as well. */
export async function loadMoreRows(source: ExpenseListSource): Promise<void> {
  await when(() => !source.isLoadingExpenses);
  const shown = countShown(source);
  let loaded: number;
  do {
    loaded = source.expenses?.length ?? 0;
    await source.loadMoreExpenses();
  } while (
    source.hasMoreExpenses &&
    source.expenses &&
    source.expenses.length > loaded &&
    countShown(source) === shown
  );
}

const countShown = ({ expenseGroups }: ExpenseListSource) =>
  expenseGroups.reduce((sum, { data }) => sum + data.length, 0);
