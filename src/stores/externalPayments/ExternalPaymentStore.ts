import type { AccountStore } from '#/access/AccountStore';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SystemStore } from '#/stores/system/SystemStore';

/** Holds the place of the store for confirming external payments, which is not built yet. */
export class ExternalPaymentStore {
  constructor(
    _accountStore: AccountStore,
    _expenseStore: ExpenseStore,
    private readonly navigationStore: NavigationStore,
    _systemStore: SystemStore,
  ) {}

  async handleExternalPaymentConfirmNotification(_data: object) {
    this.navigationStore.openExternalPaymentConfirmation();
  }

  async handleBulkExternalPaymentConfirmNotification(_data: object) {
    this.navigationStore.openBulkExternalPaymentConfirmation();
  }
}
