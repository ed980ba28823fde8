import type { TFunction } from 'i18next';

import { PaymentScreenStore } from '#/screens/confirmations/PaymentScreenStore';
import type { AwaitedConfirmation } from '#/stores/confirmations/AwaitedConfirmation';
import type { Confirmation } from '#/stores/navigation/routes';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SystemStore } from '#/stores/system/SystemStore';

export interface PaymentOfBulk {
  id: string;
  accountHolder: string;
  amount: number;
  currency: string;
}

export interface CurrencyGroup {
  currency: string;
  count: number;
  total: number;
}

/** Has the user decide on many payments at once, with what they add up to. */
export class BulkPaymentScreenStore<
  Bulk extends { expiresAt: string },
> extends PaymentScreenStore<Bulk> {
  constructor(
    securityStore: SecurityStore,
    systemStore: SystemStore,
    navigationStore: NavigationStore,
    private readonly bulk: AwaitedConfirmation<Bulk>,
    route: Confirmation,
    t: TFunction,
    private readonly paymentsOf: (bulk: Bulk) => PaymentOfBulk[],
  ) {
    super(securityStore, systemStore, navigationStore, bulk, route, t);
  }

  get bulkPaymentData() {
    return this.bulk.item;
  }

  get payments(): PaymentOfBulk[] {
    return this.bulk.item ? this.paymentsOf(this.bulk.item) : [];
  }

  get paymentDataByCurrenciesData(): CurrencyGroup[] {
    const groups = new Map<string, CurrencyGroup>();
    for (const { currency, amount } of this.payments) {
      const { count, total } = groups.get(currency) ?? { count: 0, total: 0 };
      groups.set(currency, { currency, count: count + 1, total: total + amount });
    }
    return [...groups.values()];
  }
}
