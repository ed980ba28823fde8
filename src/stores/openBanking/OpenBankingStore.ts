import type { AccountStore } from '#/access/AccountStore';

/** Holds the place of the store for the accounts at other banks, which is not built yet. */
export class OpenBankingStore {
  constructor(_accountStore: AccountStore) {}
}
