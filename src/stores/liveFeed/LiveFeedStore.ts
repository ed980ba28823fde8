import type { AccountStore } from '#/access/AccountStore';
import type { ApiClient } from '#/services/http/clients';
import type { BalancePaymentStore } from '#/stores/balancePayments/BalancePaymentStore';
import type { BalanceWithdrawalStore } from '#/stores/balanceWithdrawals/BalanceWithdrawalStore';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { ExternalPaymentStore } from '#/stores/externalPayments/ExternalPaymentStore';
import type { InboxStore } from '#/stores/inbox/InboxStore';

/** Holds the place of the store for the live feed, which is not built yet. */
export class LiveFeedStore {
  constructor(
    _accountStore: AccountStore,
    _expenseStore: ExpenseStore,
    _balancePaymentStore: BalancePaymentStore,
    _balanceWithdrawalStore: BalanceWithdrawalStore,
    _externalPaymentStore: ExternalPaymentStore,
    _inboxStore: InboxStore,
    _client: ApiClient,
  ) {}
}
