import type { AccountStore } from '#/access/AccountStore';

/** Holds the place of the store for the suppliers, which is not built yet. */
export class SupplierStore {
  constructor(_accountStore: AccountStore) {}
}
