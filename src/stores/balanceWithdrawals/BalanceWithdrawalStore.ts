import type { AccountStore } from '#/access/AccountStore';
import { forgetWithUser } from '#/access/forgetWithUser';
import type { BalanceWithdrawalRecord } from '#/contracts/records/payments';
import { formatAmount } from '#/i18n/amounts';
import { reportError } from '#/platform/crashReporting';
import type { BalanceStore } from '#/stores/balances/BalanceStore';
import { AwaitedConfirmation } from '#/stores/confirmations/AwaitedConfirmation';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';

export interface WithdrawalRequest extends BalanceWithdrawalRecord {
  /** Ready to be shown; absent when nobody could tell. */
  availableFunds?: string;
}

/** Withdrawals from the company's balances that the user must confirm. */
export class BalanceWithdrawalStore {
  readonly confirmation: AwaitedConfirmation<WithdrawalRequest>;
  private readonly stopFollowingUser: () => void;

  constructor(
    accountStore: AccountStore,
    private readonly balanceStore: BalanceStore,
    navigationStore: NavigationStore,
  ) {
    this.confirmation = new AwaitedConfirmation<WithdrawalRequest>(accountStore, {
      accountIdField: 'accountId',
      idField: 'requestId',
      incompleteMessage: "Balance withdrawal notification doesn't have all required properties",
      load: async ({ balanceWithdrawalService }, id, accountId) => {
        const request = await balanceWithdrawalService.getById(id);
        return { ...request, availableFunds: await this.getFunds(request, accountId) };
      },
      approve: ({ balanceWithdrawalService }, id) => balanceWithdrawalService.approve(id),
      reject: ({ balanceWithdrawalService }, id) => balanceWithdrawalService.reject(id),
      openScreen: () => navigationStore.openBalanceWithdrawalConfirmation(),
    });
    this.stopFollowingUser = forgetWithUser(accountStore, this.confirmation.forget);
  }

  get withdrawalRequest() {
    return this.confirmation.item;
  }

  approve = () => this.confirmation.approve();
  reject = () => this.confirmation.reject();

  handleNotification(accountId?: string, requestId?: string): Promise<void> {
    return this.confirmation.handle({ accountId, requestId });
  }

  dispose() {
    this.stopFollowingUser();
    this.confirmation.forget();
  }

  /** The user can decide without knowing them. */
  private async getFunds({ balanceId, currency }: BalanceWithdrawalRecord, accountId: string) {
    try {
      const balance = await this.balanceStore.getBalance(balanceId, accountId);
      return balance && formatAmount(balance.totalCalculatedFunds.available, currency);
    } catch (error) {
      reportError(error);
      return undefined;
    }
  }
}
