import type { AccountStore } from '#/access/AccountStore';

/** Holds the place of the store for the balances, which is not built yet. */
export class BalanceStore {
  constructor(_accountStore: AccountStore) {}
}
