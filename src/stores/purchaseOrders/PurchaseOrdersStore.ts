import type { AccountStore } from '#/access/AccountStore';
import type { PurchaseOrderRecord } from '#/contracts/records/purchaseOrders';

/** The purchase orders of the current account. The list of the open ones is still to come. */
export class PurchaseOrdersStore {
  constructor(private readonly accountStore: Pick<AccountStore, 'accountServices'>) {}

  async getPurchaseOrderById(id: string): Promise<PurchaseOrderRecord | undefined> {
    return this.accountStore.accountServices?.purchaseOrdersService.getPurchaseOrderById(id);
  }
}
