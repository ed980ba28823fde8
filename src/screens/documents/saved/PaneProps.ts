import type { ExpenseDocuments } from '#/screens/documents/expense/ExpenseDocuments';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { SystemStore } from '#/stores/system/SystemStore';

/** What every part of the saved-documents pane works with. */
export interface PaneProps {
  expenseStore: Pick<ExpenseStore, 'deleteExpense'>;
  detailStore: ExpenseDocuments;
  systemStore: Pick<SystemStore, 'hasNetworkConnection'>;
  close(): void;
}
