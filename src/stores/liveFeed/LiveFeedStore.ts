import { reaction, when } from 'mobx';

import type { AccountStore } from '#/access/AccountStore';
import { LatestRun } from '#/common/LatestRun';
import { CONFIG } from '#/config';
import { SsePayloadName } from '#/contracts/inbox/liveFeed';
import { reportError } from '#/platform/crashReporting';
import { openEventStream, type EventStream } from '#/platform/eventStream';
import type { ApiClient } from '#/services/http/clients';
import { LiveFeedService } from '#/services/liveFeed/LiveFeedService';
import { mainApi } from '#/services/paths';
import type { BalancePaymentStore } from '#/stores/balancePayments/BalancePaymentStore';
import type { BalanceWithdrawalStore } from '#/stores/balanceWithdrawals/BalanceWithdrawalStore';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { ExternalPaymentStore } from '#/stores/externalPayments/ExternalPaymentStore';
import type { InboxStore } from '#/stores/inbox/InboxStore';

interface LiveFeedMessage {
  name: SsePayloadName;
  data?: { accounts?: unknown; accountId?: string; itemId?: string };
}

/** The platform sends something more often than this, if only a "ping". */
const LONGEST_SILENCE_MS = 10_000;

/** Hears of what happens in the user's accounts, and tells the stores that it concerns. */
export class LiveFeedStore {
  private subscription?: { eventSource: EventStream; accountIds: string[] };
  private keepAliveTimer?: ReturnType<typeof setTimeout>;
  /** Whether a stream was there before: what happened until the next one has gone unheard. */
  private hasListened = false;
  private readonly connecting = new LatestRun();
  private readonly liveFeedService: LiveFeedService;

  constructor(
    private readonly accountStore: Pick<AccountStore, 'account' | 'accounts' | 'loadAccounts'>,
    private readonly expenseStore: Pick<ExpenseStore, 'isLoadingExpenses' | 'loadExpenses'>,
    private readonly balancePaymentStore: BalancePaymentStore,
    private readonly balanceWithdrawalStore: BalanceWithdrawalStore,
    private readonly externalPaymentStore: ExternalPaymentStore,
    private readonly inboxStore: Pick<InboxStore, 'loadMessages' | 'refreshMessageById'>,
    client: ApiClient,
  ) {
    this.liveFeedService = new LiveFeedService(client);
  }

  start() {
    return [
      reaction(
        () => this.accountStore.account?.id,
        () => {
          if (this.needReconnect()) this.reconnect();
        },
        { fireImmediately: true },
      ),
      () => {
        this.connecting.cancel();
        this.unSubscribe();
      },
    ];
  }

  /** Whether the open stream covers other accounts than the user has. */
  needReconnect(): boolean {
    const { accounts = [] } = this.accountStore;
    const covered = this.subscription?.accountIds;
    return covered?.length !== accounts.length || !accounts.every(({ id }) => covered.includes(id));
  }

  async connect(): Promise<void> {
    this.connecting.cancel();
    this.unSubscribe();
    if (!this.accountStore.account) {
      this.hasListened = false;
      return;
    }
    // Before anything that may fail, so that there is another attempt.
    this.resetKeepAliveTimer();
    await this.connecting.run(
      async () => {
        if (!this.accountStore.accounts) await this.accountStore.loadAccounts();
        // At the start the expenses go first.
        await when(() => !this.expenseStore.isLoadingExpenses);
      },
      () => {
        this.resetKeepAliveTimer();
        this.subscribe();
      },
    );
  }

  async onLiveFeedMessage(message: string): Promise<void> {
    this.resetKeepAliveTimer();
    try {
      const content = JSON.parse(message) as LiveFeedMessage | null;
      if (content) await this.handle(content);
    } catch (error) {
      reportError(error);
    }
  }

  private reconnect() {
    this.connect().catch(reportError);
  }

  private subscribe() {
    const accountIds = this.accountStore.accounts?.map(({ id }) => id) ?? [];
    if (!accountIds.length) return;
    const query = accountIds.map((id) => `accountIds[]=${encodeURIComponent(id)}`).join('&');
    const eventSource = openEventStream(
      `${CONFIG.API_URL}${mainApi.liveFeed.stream.path}?${query}`,
      (message) => this.onLiveFeedMessage(message),
    );
    this.subscription = { eventSource, accountIds };
  }

  private unSubscribe() {
    this.subscription?.eventSource.close();
    this.subscription = undefined;
    clearTimeout(this.keepAliveTimer);
  }

  private resetKeepAliveTimer() {
    clearTimeout(this.keepAliveTimer);
    this.keepAliveTimer = setTimeout(() => this.reconnect(), LONGEST_SILENCE_MS);
  }

  private async authorise(accounts: unknown) {
    const mayHaveMissed = this.hasListened;
    this.hasListened = true;
    try {
      await this.liveFeedService.authLiveFeed(accounts);
    } catch (error) {
      // It would stay silent but for its pings. The timer opens another one.
      this.subscription?.eventSource.close();
      throw error;
    }
    if (!mayHaveMissed) return;
    await Promise.all([
      this.expenseStore.loadExpenses(),
      this.inboxStore.loadMessages(),
      this.balancePaymentStore.openPending(),
      this.externalPaymentStore.openPending(),
    ]);
  }

  private async handle({ name, data = {} }: LiveFeedMessage): Promise<void> {
    switch (name) {
      case SsePayloadName.AuthAccounts:
        return this.authorise(data.accounts);
      case SsePayloadName.ExpensePersisted:
        return this.expenseStore.loadExpenses();
      case SsePayloadName.UserMessageRefresh:
        return this.inboxStore.refreshMessageById(data.itemId ?? '');
    }
    const { accountId, itemId } = data;
    if (!this.accountStore.accounts?.some(({ id }) => id === accountId)) return;
    switch (name) {
      case SsePayloadName.BalancePaymentRefresh:
        return this.balancePaymentStore.handleBalancePaymentConfirmNotification({
          accountId,
          paymentId: itemId,
        });
      case SsePayloadName.BulkBalancePaymentRefresh:
        return this.balancePaymentStore.handleBulkBalancePaymentConfirmNotification({
          accountId,
          bulkPaymentId: itemId,
        });
      case SsePayloadName.ExternalPaymentRefresh:
        return this.externalPaymentStore.handleExternalPaymentConfirmNotification({
          corvaneAccountId: accountId,
          externalPaymentId: itemId,
        });
      case SsePayloadName.BulkExternalPaymentRefresh:
        return this.externalPaymentStore.handleBulkExternalPaymentConfirmNotification({
          corvaneAccountId: accountId,
          bulkExternalPaymentId: itemId,
        });
      case SsePayloadName.BalanceWithdrawalRefresh:
        return this.balanceWithdrawalStore.handleNotification(accountId, itemId);
    }
  }
}
