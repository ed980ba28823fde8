import type { TFunction } from 'i18next';

import type { BulkExternalPaymentRecord } from '#/contracts/records/payments';
import { BulkPaymentScreenStore } from '#/screens/confirmations/BulkPaymentScreenStore';
import type { ExternalPaymentStore } from '#/stores/externalPayments/ExternalPaymentStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

export class BulkExternalPaymentScreenStore extends BulkPaymentScreenStore<BulkExternalPaymentRecord> {
  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    externalPaymentStore: ExternalPaymentStore,
    t: TFunction,
  ) {
    super(
      securityStore,
      systemStore,
      navigationStore,
      externalPaymentStore.bulk,
      'BulkExternalPaymentConfirmation',
      t,
      ({ externalPayments }) => externalPayments,
    );
  }
}
