import { when } from 'mobx';

import type { AccountStore } from '#/access/AccountStore';
import type { Account } from '#/contracts/records/accounts';
import { ExpenseFilterStatus } from '#/contracts/records/expenses';
import { reportError } from '#/platform/crashReporting';
import type { ExpenseListing } from '#/stores/expenses/ExpenseListing';
import type { OpenExpenses } from '#/stores/expenses/OpenExpenses';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { OpenScreen } from '#/stores/navigation/OpenScreen';
import type { PushNotificationData } from '#/stores/notifications/PushNotifications';
import type { SecurityStore } from '#/stores/security/SecurityStore';

export interface ExpenseToOpen {
  expenseId: string;
  accountId: string;
  forcePickDocument?: boolean;
}

/** Opens an expense from a request or a push notification, switching accounts if necessary. */
export class ExpenseOpening {
  /**
   * The expense to open once it has loaded and any security code check has ended. `screen` is set
   * if the user asked for it by a press.
   */
  private pending?: ExpenseToOpen & { screen?: OpenScreen };
  private stopWaiting = () => {};

  constructor(
    private readonly expenses: OpenExpenses,
    private readonly listing: ExpenseListing,
    private readonly accountStore: Pick<AccountStore, 'account' | 'accounts' | 'switchAccount'>,
    private readonly navigationStore: Pick<
      NavigationStore,
      'arriveAtExpense' | 'arriveAtTab' | 'openExpense' | 'openExpenses' | 'screen'
    >,
    private readonly securityStore: Pick<
      SecurityStore,
      'showSecurityCodeModal' | 'whenAppAuthEnds'
    >,
  ) {}

  /** Opens an expense in response to a press, unless the user leaves the screen first. */
  async open(expense: ExpenseToOpen): Promise<void> {
    await this.bring({ ...expense, screen: this.navigationStore.screen });
  }

  /** Loads and opens the pending expense, unless a newer call has replaced or opened it. */
  async openPending(forcePickDocument?: boolean): Promise<void> {
    const { pending } = this;
    const account = this.findAccount(pending?.accountId);
    if (!pending || !account) return;
    const { expenseId, screen } = pending;
    const expense = this.expenses.get(expenseId, account.id);
    await Promise.all([expense.reload(), this.renewListOf(account)]);
    if (this.pending !== pending) return;
    this.pending = undefined;
    // Don't navigate if the user has left the screen during the load.
    if (screen && !screen.isInFront) return;

    this.accountStore.switchAccount(account);
    if (!expense.shown) return this.showList(screen);
    this.expenses.setCurrent(expense);
    const options = {
      expenseId,
      forcePickDocument: pending.forcePickDocument ?? forcePickDocument,
    };
    if (screen) this.navigationStore.openExpense(options);
    else this.navigationStore.arriveAtExpense(options);
  }

  async handleNewExpense({ accountId, expenseId }: PushNotificationData) {
    if (!accountId || !expenseId) return;
    await this.bring({ expenseId, accountId, forcePickDocument: true });
  }

  handleAwaitingExpenses({ accountId }: PushNotificationData) {
    const account = this.findAccount(accountId);
    if (!account) return;
    void this.renewListOf(account);
    this.accountStore.switchAccount(account);
    this.showList();
  }

  async handleExpensesPaid({ accountId, expenseIds = '' }: PushNotificationData) {
    const account = this.findAccount(accountId);
    if (!account) return;
    this.accountStore.switchAccount(account);
    // The account switch may be deferred and resets the filters, so set the status after it.
    this.stopWaiting();
    this.stopWaiting = when(
      () => this.accountStore.account?.id === account.id,
      () => void this.listing.changeStatus(ExpenseFilterStatus.All),
    );
    const [expenseId, ...others] = expenseIds.split(',');
    if (expenseId && !others.length) await this.bring({ expenseId, accountId: account.id });
  }

  end() {
    this.pending = undefined;
    this.stopWaiting();
  }

  private async bring(expense: ExpenseToOpen & { screen?: OpenScreen }) {
    if (!this.findAccount(expense.accountId)) return;
    this.pending = expense;
    // Wait for the security code check to end, so that the expense doesn't open behind it.
    if (this.securityStore.showSecurityCodeModal) {
      const open = () => this.openPending();
      this.securityStore.whenAppAuthEnds().then(open).catch(reportError);
    } else {
      await this.openPending();
    }
  }

  /** Reloads the current account's list, which may be stale. Other accounts load on the switch. */
  private async renewListOf({ id }: Account) {
    if (id === this.accountStore.account?.id) await this.listing.load().catch(reportError);
  }

  private showList(screen?: OpenScreen) {
    if (screen) this.navigationStore.openExpenses();
    else this.navigationStore.arriveAtTab('Expenses');
  }

  private findAccount(accountId: string | undefined) {
    return this.accountStore.accounts?.find(({ id }) => id === accountId);
  }
}
