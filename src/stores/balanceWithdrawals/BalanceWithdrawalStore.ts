import type { AccountStore } from '#/access/AccountStore';
import type { BalanceStore } from '#/stores/balances/BalanceStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';

/** Holds the place of the store for confirming withdrawals, which is not built yet. */
export class BalanceWithdrawalStore {
  constructor(
    _accountStore: AccountStore,
    _balanceStore: BalanceStore,
    private readonly navigationStore: NavigationStore,
  ) {}

  async handleNotification(_accountId?: string, _requestId?: string) {
    this.navigationStore.openBalanceWithdrawalConfirmation();
  }
}
