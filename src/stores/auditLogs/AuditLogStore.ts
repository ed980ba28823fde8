import type { AccountStore } from '#/access/AccountStore';
import type { AuditLogEntry } from '#/contracts/records/requests';

/** Fetches a request's audit log, newest entry first. Nothing is cached. */
export class AuditLogStore {
  constructor(private readonly accountStore: Pick<AccountStore, 'getAccountServices'>) {}

  /** This also covers ATM requests. */
  getFundRequestLogs(accountId: string, cardRequestId: string): Promise<AuditLogEntry[]> {
    return this.servicesOf(accountId).auditLogs.getFundRequestLogs(cardRequestId);
  }

  getExpenseRequestLogs(accountId: string, expenseRequestId: string): Promise<AuditLogEntry[]> {
    return this.servicesOf(accountId).auditLogs.getExpenseRequestLogs(expenseRequestId);
  }

  private servicesOf(accountId: string) {
    return this.accountStore.getAccountServices(accountId);
  }
}
