import type { AccountStore } from '#/access/AccountStore';

/** Holds the place of the store for purchase orders, which is not built yet. */
export class PurchaseOrdersStore {
  constructor(_accountStore: AccountStore) {}
}
