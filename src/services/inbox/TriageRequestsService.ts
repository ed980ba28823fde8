import type { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { TriageEmailChanges, TriageEmailRequestRecord } from '#/contracts/records/inbox';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { withServiceErrors } from '#/services/http/errors';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

/** Receipts and invoices that came by e-mail. */
export class TriageRequestsService {
  constructor(private readonly client: ApiClient) {}

  /** As the inbox message that carries it tells; absent when that is about something else. */
  async getRequest(messageId: string): Promise<TriageEmailRequestRecord | undefined> {
    const options = { params: { messageId }, query: { version: '2' } };
    return (await call(this.client, mainApi.inbox.get, options)).data.triageEmailRequest;
  }

  createExpense(
    attempt: Attempt,
    requestId: string,
    accountId: string,
    paymentType: ExpensePaymentType,
  ): Promise<{ expenseId?: string }> {
    return withServiceErrors(() =>
      callOnce(attempt, this.client, mainApi.triageEmails.createExpense, {
        params: { requestId },
        body: { accountId, paymentType },
      }),
    );
  }

  update(requestId: string, changes: TriageEmailChanges): Promise<TriageEmailRequestRecord> {
    return withServiceErrors(() =>
      call(this.client, mainApi.triageEmails.update, { params: { requestId }, body: changes }),
    );
  }
}
