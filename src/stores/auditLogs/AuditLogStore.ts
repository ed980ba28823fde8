import type { AccountStore } from '#/access/AccountStore';

/** Holds the place of the store for the audit logs of requests, which is not built yet. */
export class AuditLogStore {
  constructor(_accountStore: AccountStore) {}
}
