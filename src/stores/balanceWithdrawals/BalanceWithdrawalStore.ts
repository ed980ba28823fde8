import { observable } from 'mobx';

import type { AccountStore } from '#/access/AccountStore';
import { forgetWithUser } from '#/access/forgetWithUser';
import { LatestRun } from '#/common/LatestRun';
import type { BalanceWithdrawalRecord } from '#/contracts/records/payments';
import { formatAmount } from '#/i18n/amounts';
import { reportError } from '#/platform/crashReporting';
import type { BalanceStore } from '#/stores/balances/BalanceStore';
import { AwaitedConfirmation } from '#/stores/confirmations/AwaitedConfirmation';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { PushNotificationData } from '#/stores/notifications/PushNotifications';

export interface WithdrawalRequest extends BalanceWithdrawalRecord {
  /** Ready to be shown; absent when nobody could tell. */
  availableFunds?: string;
}

interface Funds {
  of: BalanceWithdrawalRecord;
  text: string;
}

/** Withdrawals from the company's balances that the user must confirm. */
export class BalanceWithdrawalStore {
  readonly confirmation: AwaitedConfirmation<BalanceWithdrawalRecord>;
  /** They come later than the request, which has little time. */
  private readonly funds = observable.box<Funds | undefined>(undefined, { deep: false });
  private readonly lookUp = new LatestRun();
  private readonly stopFollowingUser: () => void;

  constructor(
    accountStore: AccountStore,
    private readonly balanceStore: BalanceStore,
    navigationStore: NavigationStore,
  ) {
    this.confirmation = new AwaitedConfirmation(accountStore, {
      accountIdField: 'accountId',
      idField: 'requestId',
      incompleteMessage: "Balance withdrawal notification doesn't have all required properties",
      load: ({ balanceWithdrawalService }, id) => balanceWithdrawalService.getById(id),
      approve: ({ balanceWithdrawalService }, id) => balanceWithdrawalService.approve(id),
      reject: ({ balanceWithdrawalService }, id) => balanceWithdrawalService.reject(id),
      openScreen: () => navigationStore.openBalanceWithdrawalConfirmation(),
    });
    this.stopFollowingUser = forgetWithUser(accountStore, this.confirmation.forget);
  }

  get withdrawalRequest(): WithdrawalRequest | undefined {
    const request = this.confirmation.item;
    const funds = this.funds.get();
    return (
      request && { ...request, availableFunds: funds?.of === request ? funds.text : undefined }
    );
  }

  approve = () => this.confirmation.approve();
  reject = () => this.confirmation.reject();

  async handleNotification(
    accountId?: string,
    requestId?: string,
    type?: PushNotificationData['type'],
  ): Promise<void> {
    await this.confirmation.handle({ type, accountId, requestId });
    await this.findFunds();
  }

  dispose() {
    this.stopFollowingUser();
    this.confirmation.forget();
    this.lookUp.cancel();
  }

  /** The user can decide without knowing them. */
  private async findFunds() {
    const { item: request, accountId } = this.confirmation;
    if (!request) return;
    try {
      await this.lookUp.run(
        () => this.balanceStore.getBalance(request.balanceId, accountId),
        (balance) => {
          const amount = balance?.totalCalculatedFunds.available;
          if (amount === undefined) return;
          this.funds.set({ of: request, text: formatAmount(amount, request.currency) });
        },
      );
    } catch (error) {
      reportError(error);
    }
  }
}
