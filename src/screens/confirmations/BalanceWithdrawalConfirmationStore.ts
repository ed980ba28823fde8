import i18n from '#/i18n/i18n';
import { PaymentScreenStore } from '#/screens/confirmations/PaymentScreenStore';
import type {
  BalanceWithdrawalStore,
  WithdrawalRequest,
} from '#/stores/balanceWithdrawals/BalanceWithdrawalStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

/** Leaves the user where the question came up. */
export class BalanceWithdrawalConfirmationStore extends PaymentScreenStore<WithdrawalRequest> {
  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    private readonly balanceWithdrawalStore: BalanceWithdrawalStore,
  ) {
    super(
      securityStore,
      systemStore,
      navigationStore,
      balanceWithdrawalStore.confirmation,
      'BalanceWithdrawalConfirmation',
      i18n.t,
    );
  }

  get hasError() {
    return this.error !== undefined;
  }

  get withdrawalRequest() {
    return this.balanceWithdrawalStore.withdrawalRequest;
  }

  protected override leave() {
    this.navigationStore.goBackFrom(this.route);
  }

  protected override onItemChange(request?: WithdrawalRequest) {
    if (!request) this.close();
  }
}
