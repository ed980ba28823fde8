import type { AuditLogEntry } from '#/contracts/records/requests';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class AuditLogsService {
  constructor(private readonly client: ApiClient) {}

  getFundRequestLogs(cardRequestId: string): Promise<AuditLogEntry[]> {
    return this.getLogs({ cardRequestId });
  }

  getCardRequestLogs(cardRequestId: string): Promise<AuditLogEntry[]> {
    return this.getLogs({ cardRequestId });
  }

  getExpenseRequestLogs(expenseRequestId: string): Promise<AuditLogEntry[]> {
    return this.getLogs({ expenseRequestId });
  }

  private async getLogs(query: object) {
    const { items } = await call(this.client, mainApi.auditLogs.list, { query });
    return items;
  }
}
