import type { TFunction } from 'i18next';

import { ConfirmationScreenStore } from '#/screens/confirmations/ConfirmationScreenStore';
import type { AwaitedConfirmation } from '#/stores/confirmations/AwaitedConfirmation';
import type { Confirmation } from '#/stores/navigation/routes';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

/** Has the user approve or refuse a payment, a bulk of them or a withdrawal. */
export class PaymentScreenStore<
  Item extends { expiresAt: string },
> extends ConfirmationScreenStore<Item> {
  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    private readonly confirmation: AwaitedConfirmation<Item>,
    route: Confirmation,
    private readonly t: TFunction,
  ) {
    super(securityStore, systemStore, navigationStore, {
      route,
      getItem: () => confirmation.item,
      getId: () => confirmation.id,
    });
  }

  get error() {
    return this.decision.error;
  }

  protected get failure() {
    return this.t('payments:error');
  }

  approve = () => this.decide(this.confirmation.approve);
  reject = () => this.decide(this.confirmation.reject);
}
