import type { AccountStore } from '#/access/AccountStore';
import type { AuditLogEntry } from '#/contracts/records/requests';

/** What happened to a request so far, for screens that don't have it with the request. */
export class AuditLogStore {
  constructor(private readonly accountStore: Pick<AccountStore, 'getAccountServices'>) {}

  /** Of a request of funds or of cash at an ATM. */
  getFundRequestLogs(accountId: string, cardRequestId: string): Promise<AuditLogEntry[]> {
    return this.serviceOf(accountId).getFundRequestLogs(cardRequestId);
  }

  getExpenseRequestLogs(accountId: string, expenseRequestId: string): Promise<AuditLogEntry[]> {
    return this.serviceOf(accountId).getExpenseRequestLogs(expenseRequestId);
  }

  private serviceOf(accountId: string) {
    return this.accountStore.getAccountServices(accountId).auditLogs;
  }
}
