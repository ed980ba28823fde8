import type { TFunction } from 'i18next';

import type { BalancePaymentRecord } from '#/contracts/records/payments';
import { FundedPaymentScreenStore } from '#/screens/confirmations/FundedPaymentScreenStore';
import type { BalancePaymentStore } from '#/stores/balancePayments/BalancePaymentStore';
import type { BalanceStore } from '#/stores/balances/BalanceStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

export class BalancePaymentScreenStore extends FundedPaymentScreenStore<BalancePaymentRecord> {
  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    balancePaymentStore: BalancePaymentStore,
    balanceStore: BalanceStore,
    t: TFunction,
  ) {
    super(
      securityStore,
      systemStore,
      navigationStore,
      balancePaymentStore.single,
      'BalancePaymentConfirmation',
      t,
      async ({ balanceId }, accountId) =>
        (await balanceStore.getBalance(balanceId, accountId))?.totalCalculatedFunds.available,
    );
  }
}
