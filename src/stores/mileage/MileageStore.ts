import type { AccountStore } from '#/access/AccountStore';

/** Holds the place of the store for mileage, which is not built yet. */
export class MileageStore {
  constructor(_accountStore: AccountStore) {}
}
