import type { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { TriageEmailChanges, TriageEmailRequestRecord } from '#/contracts/records/inbox';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

/** Receipts and invoices that came by e-mail. */
export class TriageRequestsService {
  constructor(private readonly client: ApiClient) {}

  createExpense(
    requestId: string,
    accountId: string,
    paymentType: ExpensePaymentType,
  ): Promise<{ expenseId?: string }> {
    return call(this.client, mainApi.triageEmails.createExpense, {
      params: { requestId },
      body: { accountId, paymentType },
    });
  }

  update(requestId: string, changes: TriageEmailChanges): Promise<TriageEmailRequestRecord> {
    return call(this.client, mainApi.triageEmails.update, { params: { requestId }, body: changes });
  }
}
