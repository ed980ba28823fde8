import { comparer, reaction } from 'mobx';

import type { AccountStore } from '#/access/AccountStore';
import { forgetWithUser } from '#/access/forgetWithUser';
import { firstScreen } from '#/common/firstScreen';
import { LatestRun } from '#/common/LatestRun';
import type { PendingPaymentsByAccount } from '#/contracts/records/payments';
import { reportError } from '#/platform/crashReporting';
import type { AccountServices } from '#/services/AccountServices';
import {
  AwaitedConfirmation,
  type ConfirmationKind,
  type Ids,
} from '#/stores/confirmations/AwaitedConfirmation';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { SystemStore } from '#/stores/system/SystemStore';

interface PaymentKinds<Payment, BulkPayment> {
  single: ConfirmationKind<Payment>;
  bulk: ConfirmationKind<BulkPayment>;
  getPending: (services: AccountServices) => Promise<PendingPaymentsByAccount>;
}

/** Payments that wait for the user's decision, one by one or in bulk, in any of the user's accounts. */
export class PaymentConfirmationStore<Payment, BulkPayment> {
  readonly single: AwaitedConfirmation<Payment>;
  readonly bulk: AwaitedConfirmation<BulkPayment>;

  private readonly lookUp = new LatestRun();
  private readonly onAppStateChange: () => void;
  private readonly stopFollowingUser: () => void;

  constructor(
    private readonly accountStore: AccountStore,
    private readonly expenseStore: Pick<ExpenseStore, 'canPayExpenses'>,
    private readonly systemStore: Pick<SystemStore, 'appState'>,
    private readonly kinds: PaymentKinds<Payment, BulkPayment>,
  ) {
    const isAmong =
      (name: 'paymentIds' | 'bulkPaymentIds') =>
      async (services: AccountServices, { accountId, id }: Ids) => {
        const pending = await kinds.getPending(services);
        return Boolean(pending[accountId]?.[name].includes(id));
      };
    this.single = new AwaitedConfirmation(accountStore, {
      ...kinds.single,
      isPending: isAmong('paymentIds'),
    });
    this.bulk = new AwaitedConfirmation(accountStore, {
      ...kinds.bulk,
      isPending: isAmong('bulkPaymentIds'),
    });
    this.onAppStateChange = reaction(
      () =>
        firstScreen.isAwaited
          ? []
          : [systemStore.appState, accountStore.accounts, expenseStore.canPayExpenses],
      () => this.openPending().catch(reportError),
      { equals: comparer.shallow },
    );
    this.stopFollowingUser = forgetWithUser(accountStore, this.forget);
  }

  get notificationData() {
    return this.single.notification;
  }

  get paymentData() {
    return this.single.item;
  }

  get bulkNotificationData() {
    return this.bulk.notification;
  }

  get bulkPaymentData() {
    return this.bulk.item;
  }

  approve = () => this.single.approve();
  reject = () => this.single.reject();
  approveBulk = () => this.bulk.approve();
  rejectBulk = () => this.bulk.reject();

  /** Opens what waits without having been announced here: one item of each account, bulk ones first. */
  async openPending(): Promise<void> {
    const { account, accounts, accountServices } = this.accountStore;
    if (this.systemStore.appState !== 'active' || !this.expenseStore.canPayExpenses) return;
    if (!account?.id || !accountServices || accounts?.length === 0) return;

    let pending: PendingPaymentsByAccount = {};
    await this.lookUp.run(
      () => this.kinds.getPending(accountServices),
      (answer) => (pending = answer),
    );
    for (const [accountId, { bulkPaymentIds, paymentIds }] of Object.entries(pending)) {
      const [bulkId] = bulkPaymentIds;
      const [id] = paymentIds;
      if (bulkId) await open(this.bulk, this.kinds.bulk, accountId, bulkId);
      else if (id) await open(this.single, this.kinds.single, accountId, id);
    }
  }

  dispose() {
    this.onAppStateChange();
    this.stopFollowingUser();
    this.forget();
  }

  private readonly forget = () => {
    this.lookUp.cancel();
    this.single.forget();
    this.bulk.forget();
  };
}

const open = <Item>(
  confirmation: AwaitedConfirmation<Item>,
  { accountIdField, idField }: ConfirmationKind<Item>,
  accountId: string,
  id: string,
) => confirmation.handle({ [accountIdField]: accountId, [idField]: id });
