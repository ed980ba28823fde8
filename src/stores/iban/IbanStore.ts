import type { AccountStore } from '#/access/AccountStore';

/** Holds the place of the store for the bank behind an IBAN, which is not built yet. */
export class IbanStore {
  constructor(_accountStore: AccountStore) {}
}
