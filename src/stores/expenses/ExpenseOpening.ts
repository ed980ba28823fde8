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

/** Leads from requests and messages to expenses, in whichever of the user's accounts they are. */
export class ExpenseOpening {
  /** On its way, or behind the question for the security code. A press was made on a `screen`. */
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

  /** For a press. */
  async open(expense: ExpenseToOpen): Promise<void> {
    await this.bring({ ...expense, screen: this.navigationStore.screen });
  }

  /** Opens the expense that was asked for last, unless somebody has been faster. */
  async openPending(forcePickDocument?: boolean): Promise<void> {
    const { pending } = this;
    const account = this.findAccount(pending?.accountId);
    if (!pending || !account) return;
    const { expenseId, screen } = pending;
    const expense = this.expenses.get(expenseId, account.id);
    await Promise.all([expense.reload(), this.renewListOf(account)]);
    if (this.pending !== pending) return;
    this.pending = undefined;
    // Whoever has left meanwhile has changed their mind.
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
    // The change may have to wait, and takes the filters of the last account along.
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
    // An expense isn't opened behind the question for the security code.
    if (this.securityStore.showSecurityCodeModal) {
      const open = () => this.openPending();
      this.securityStore.whenAppAuthEnds().then(open).catch(reportError);
    } else {
      await this.openPending();
    }
  }

  /** It may lack what the user comes for. The list of another account comes with the change to it. */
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
