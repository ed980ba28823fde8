import type { ExpenseDocuments } from '#/screens/documents/expense/ExpenseDocuments';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { SystemStore } from '#/stores/system/SystemStore';

/** The props shared by all parts of the saved-documents pane. */
export interface PaneProps {
  expenseStore: Pick<ExpenseStore, 'deleteExpense'>;
  detailStore: ExpenseDocuments;
  systemStore: Pick<SystemStore, 'hasNetworkConnection'>;
  close(): void;
}
