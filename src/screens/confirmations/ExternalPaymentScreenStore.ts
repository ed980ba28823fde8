import type { TFunction } from 'i18next';

import type { ExternalPaymentRecord } from '#/contracts/records/payments';
import { FundedPaymentScreenStore } from '#/screens/confirmations/FundedPaymentScreenStore';
import type { ExternalPaymentStore } from '#/stores/externalPayments/ExternalPaymentStore';
import type { OpenBankingStore } from '#/stores/openBanking/OpenBankingStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

export class ExternalPaymentScreenStore extends FundedPaymentScreenStore<ExternalPaymentRecord> {
  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    externalPaymentStore: ExternalPaymentStore,
    openBankingStore: OpenBankingStore,
    t: TFunction,
  ) {
    super(
      securityStore,
      systemStore,
      navigationStore,
      externalPaymentStore.single,
      'ExternalPaymentConfirmation',
      t,
      async ({ currency }, accountId) =>
        (await openBankingStore.getBankAccount(currency, accountId))?.availableFunds,
    );
  }
}
