import type { AccountStore } from '#/access/AccountStore';
import type { TriageRequestsService } from '#/services/inbox/TriageRequestsService';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { InboxStore } from '#/stores/inbox/InboxStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SharedFilesStore } from '#/stores/sharedFiles/SharedFilesStore';

/** Holds the place of the store for forwarded receipts, which is not built yet. */
export class TriageRequestsStore {
  constructor(
    _triageService: TriageRequestsService,
    _expenseStore: ExpenseStore,
    _accountStore: AccountStore,
    _sharedFilesStore: SharedFilesStore,
    _navigationStore: NavigationStore,
    _inboxStore: InboxStore,
  ) {}

  async createExpense(): Promise<void> {
    throw new Error('Forwarded receipts are not built yet');
  }

  async uploadDocuments(): Promise<void> {
    throw new Error('Forwarded receipts are not built yet');
  }
}
