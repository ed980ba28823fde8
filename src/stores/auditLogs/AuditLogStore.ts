import type { AccountStore } from '#/access/AccountStore';
import type { AuditLogEntry } from '#/contracts/records/requests';

/** What has happened to a request, the newest first. Always asked anew. */
export class AuditLogStore {
  constructor(private readonly accountStore: Pick<AccountStore, 'getAccountServices'>) {}

  /** Also for requests of cash from a machine. */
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
