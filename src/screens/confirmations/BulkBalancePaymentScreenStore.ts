import type { TFunction } from 'i18next';

import type { BulkBalancePaymentRecord } from '#/contracts/records/payments';
import { BulkPaymentScreenStore } from '#/screens/confirmations/BulkPaymentScreenStore';
import type { BalancePaymentStore } from '#/stores/balancePayments/BalancePaymentStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

export class BulkBalancePaymentScreenStore extends BulkPaymentScreenStore<BulkBalancePaymentRecord> {
  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    balancePaymentStore: BalancePaymentStore,
    t: TFunction,
  ) {
    super(
      securityStore,
      systemStore,
      navigationStore,
      balancePaymentStore.bulk,
      'BulkBalancePaymentConfirmation',
      t,
      ({ balancePayments }) => balancePayments,
    );
  }
}
