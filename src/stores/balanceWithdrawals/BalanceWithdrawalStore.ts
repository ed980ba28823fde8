import type { AccountStore } from '#/access/AccountStore';
import { forgetWithUser } from '#/access/forgetWithUser';
import type { BalanceWithdrawalRecord } from '#/contracts/records/payments';
import type { BalanceStore } from '#/stores/balances/BalanceStore';
import { AvailableFunds, inBalance } from '#/stores/confirmations/AvailableFunds';
import { AwaitedConfirmation, type Current } from '#/stores/confirmations/AwaitedConfirmation';
import { lookOnReturn } from '#/stores/confirmations/lookOnReturn';
import { whileWaiting } from '#/stores/confirmations/whileWaiting';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { PushNotificationData } from '#/stores/notifications/PushNotifications';
import type { SystemStore } from '#/stores/system/SystemStore';

export interface WithdrawalRequest extends BalanceWithdrawalRecord {
  /** Ready to be shown; absent when nobody could tell. */
  availableFunds?: string;
}

/** Withdrawals from the company's balances that the user must confirm. */
export class BalanceWithdrawalStore {
  readonly confirmation: AwaitedConfirmation<BalanceWithdrawalRecord>;
  private readonly funds: AvailableFunds<BalanceWithdrawalRecord>;
  private readonly reactions: (() => void)[];

  constructor(
    accountStore: AccountStore,
    balanceStore: BalanceStore,
    navigationStore: NavigationStore,
    systemStore: SystemStore,
  ) {
    this.confirmation = new AwaitedConfirmation(accountStore, {
      accountIdField: 'accountId',
      idField: 'requestId',
      incompleteMessage: "Balance withdrawal notification doesn't have all required properties",
      load: ({ balanceWithdrawalService }, id) =>
        whileWaiting(balanceWithdrawalService.getById(id)),
      approve: (attempt, { balanceWithdrawalService }, id) =>
        balanceWithdrawalService.approve(attempt, id),
      reject: (attempt, { balanceWithdrawalService }, id) =>
        balanceWithdrawalService.reject(attempt, id),
      openScreen: () => navigationStore.openBalanceWithdrawalConfirmation(),
    });
    this.funds = new AvailableFunds<BalanceWithdrawalRecord>(inBalance(balanceStore));
    this.reactions = [
      lookOnReturn(accountStore, systemStore, this.confirmation.showNext),
      forgetWithUser(accountStore, this.confirmation.forget),
    ];
  }

  get withdrawalRequest(): WithdrawalRequest | undefined {
    const { current } = this.confirmation;
    return current && { ...current.item, availableFunds: this.funds.textFor(current.item) };
  }

  approve = () => this.confirmation.approve();
  reject = () => this.confirmation.reject();

  handleNotification(
    accountId?: string,
    requestId?: string,
    type?: PushNotificationData['type'],
  ): Promise<void> {
    return this.confirmation.handle({ type, accountId, requestId });
  }

  /** The user can decide without knowing them. */
  findFunds = async (request: Current<BalanceWithdrawalRecord>): Promise<true> => {
    await this.funds.find(request);
    return true;
  };

  dispose() {
    this.reactions.forEach((stop) => stop());
    this.confirmation.forget();
  }
}
