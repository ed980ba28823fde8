import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { DayGroup } from '#/i18n/dayGroups';

/** What a list of expenses reads of the store that it shows. */
export interface ExpenseListSource {
  /** Absent while not loaded. */
  readonly expenses?: ExpenseRecord[];
  readonly expenseGroups: DayGroup<ExpenseRecord>[];
  readonly isLoadingExpenses: boolean;
  readonly isRefreshingExpenses: boolean;
  /** The list is not what it should be: without rows to show, offer `refreshExpenses` again. */
  readonly hasLoadingFailed: boolean;
  /** The last attempt to get a further page. */
  readonly hasContinuingFailed: boolean;
  /** The platform has further pages. */
  readonly hasMoreExpenses: boolean;
  refreshExpenses(): Promise<void>;
  loadMoreExpenses(): Promise<void>;
}
