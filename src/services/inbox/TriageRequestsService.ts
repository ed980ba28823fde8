import type { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { TriageEmailChanges, TriageEmailRequestRecord } from '#/contracts/records/inbox';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { withServiceErrors } from '#/services/http/errors';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

/** Handles triage requests: receipts and invoices that arrived by e-mail. */
export class TriageRequestsService {
  constructor(private readonly client: ApiClient) {}

  /** Reads the triage request from its inbox message. Undefined if the message has none. */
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
