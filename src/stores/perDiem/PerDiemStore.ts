import type { AccountStore } from '#/access/AccountStore';

/** Holds the place of the store for business trips, which is not built yet. */
export class PerDiemStore {
  constructor(_accountStore: AccountStore) {}
}
