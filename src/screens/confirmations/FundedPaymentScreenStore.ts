import type { TFunction } from 'i18next';
import { observable, runInAction } from 'mobx';

import { LatestRun } from '#/common/LatestRun';
import { formatAmount } from '#/i18n/amounts';
import { reportError } from '#/platform/crashReporting';
import { PaymentScreenStore } from '#/screens/confirmations/PaymentScreenStore';
import type { AwaitedConfirmation } from '#/stores/confirmations/AwaitedConfirmation';
import type { Confirmation } from '#/stores/navigation/routes';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

interface Payment {
  expiresAt: string;
  currency: string;
}

type GetFunds<Item> = (payment: Item, accountId: string) => Promise<number | undefined>;

/** Shows with a payment what there is to pay it from. Without a source it can't be paid: it closes. */
export class FundedPaymentScreenStore<Item extends Payment> extends PaymentScreenStore<Item> {
  private readonly funds = observable.box<string>();
  private readonly lookUp = new LatestRun();

  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    private readonly payment: AwaitedConfirmation<Item>,
    route: Confirmation,
    t: TFunction,
    private readonly getFunds: GetFunds<Item>,
  ) {
    super(securityStore, systemStore, navigationStore, payment, route, t);
    this.onItemChange();
  }

  get paymentData() {
    return this.payment.item;
  }

  get availableAccountFunds() {
    return this.funds.get();
  }

  getAvailableFunds = async (): Promise<void> => {
    runInAction(() => this.funds.set(undefined));
    const { item, accountId } = this.payment;
    if (!item || !accountId) {
      this.close();
      return;
    }
    await this.lookUp.run(
      () => this.getFunds(item, accountId),
      (funds) => {
        if (funds === undefined) this.close();
        else this.funds.set(formatAmount(funds, item.currency));
      },
    );
  };

  override dispose() {
    super.dispose();
    this.lookUp.cancel();
  }

  protected override onItemChange() {
    this.getAvailableFunds().catch(reportError);
  }
}
