import type { ExpenseRecord } from '#/contracts/records/expenses';
import type { DayGroup } from '#/i18n/dayGroups';

/** What an expense list component needs from its store. */
export interface ExpenseListSource {
  /** Undefined until loaded. */
  readonly expenses?: ExpenseRecord[];
  readonly expenseGroups: DayGroup<ExpenseRecord>[];
  readonly isLoadingExpenses: boolean;
  readonly isRefreshingExpenses: boolean;
  /** Whether loading failed. If there are no rows, the list should offer a retry. */
  readonly hasLoadingFailed: boolean;
  /** Whether loading the next page failed. */
  readonly hasContinuingFailed: boolean;
  /** Whether the server has more pages. */
  readonly hasMoreExpenses: boolean;
  refreshExpenses(): Promise<void>;
  loadMoreExpenses(): Promise<void>;
}
