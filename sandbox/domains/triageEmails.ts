import { randomUUID } from 'node:crypto';

import { SsePayloadName } from '#/contracts/inbox/liveFeed';
import { TriageEmailRequestStatus as Status } from '#/contracts/inbox/triageEmails';
import { UserMessageType } from '#/contracts/inbox/userMessageType';
import type { TriageEmailRequestRecord, UserMessageRecord } from '#/contracts/records/inbox';
import { mainApi } from '#/services/paths';
import type { Call } from '../http/Call';
import { checkBody } from '../http/check';
import { Refusal } from '../http/Reply';
import { isMember, type Person } from '../state/people';
import type { Records } from '../state/records';
import type { Apis } from './domains';
import { checkPaymentType } from './expenseInput';
import { createExpense, tellOfExpense } from './expenses';

/** Receipts and invoices that came by e-mail, until they belong to an expense or are dismissed. */
export function triageEmails({ '/platform': platform }: Apis) {
  const { triageEmails: api } = mainApi;

  platform.on(api.createExpense, (call) => {
    const email = findPending(call);
    checkBody(call.body, { accountId: 'string', paymentType: 'string' });
    const { accountId, paymentType } = call.body;
    checkPaymentType(call, accountFor(call, accountId), paymentType);
    const expense = createExpense(call.sandbox, {
      accountId,
      ownerId: call.person.id,
      title: email.subject,
      paymentType,
      supplier: email.senderName ? { name: email.senderName } : null,
      documents: [documentOf(email)],
    });
    close(call, email, { status: Status.Processed, accountId, expenseId: expense.id });
    return { expenseId: expense.id };
  });

  platform.on(api.update, (call) => {
    const email = findPending(call);
    checkBody(call.body, { status: 'string', expenseId: 'string?', accountId: 'string?' });
    const { status, expenseId, accountId } = call.body;
    if (status === Status.Dismissed) return close(call, email, { status });
    if (status !== Status.Processed) throw new Refusal(400, 'An e-mail is processed or dismissed');
    // A purchase order's receipt note has no expense.
    if (!expenseId) return close(call, email, { status });
    if (!accountId) throw new Refusal(400, 'The expense needs its account');
    accountFor(call, accountId);
    const expense = call.records.expenses[expenseId];
    if (expense?.accountId !== accountId || expense.ownerId !== call.person.id) {
      throw new Refusal(400, 'There is no such expense');
    }
    expense.documents.push(documentOf(email));
    tellOfExpense(call.sandbox, expense);
    return close(call, email, { status, accountId, expenseId });
  });
}

export function triageEmailMessages(records: Records, person: Person): UserMessageRecord[] {
  return Object.values(records.triageEmails)
    .filter(({ userId }) => userId === person.id)
    .map((email) => ({
      id: messageIdOf(email),
      type: UserMessageType.TriageEmailRequest,
      title: 'Review document',
      message: email.subject,
      createdAt: email.createdAt,
      completed: email.status !== Status.Pending,
      userId: person.id,
      sender: { id: email.senderEmail, email: email.senderEmail, name: email.senderEmail },
      metadata: { accountId: email.accountId ?? '' },
      data: { triageEmailRequest: email },
    }));
}

const messageIdOf = ({ id }: TriageEmailRequestRecord) => `${id}-message`;

const documentOf = ({ file: { url, contentType } }: TriageEmailRequestRecord) => ({
  id: randomUUID(),
  url,
  contentType,
});

function findPending(call: Call<unknown>) {
  const email = call.records.triageEmails[call.param('requestId')];
  if (email?.userId !== call.person.id) throw new Refusal(404, 'There is no such e-mail');
  if (email.status !== Status.Pending)
    throw new Refusal(400, `The e-mail is already ${email.status}`);
  return email;
}

/** These calls name their account in the body. */
function accountFor({ person, records }: Call<unknown>, accountId: string) {
  const account = records.accounts[accountId];
  if (!account || !isMember(person, accountId)) {
    throw new Refusal(403, 'Not a member of this account');
  }
  return account;
}

function close(
  { sandbox }: Call<unknown>,
  email: TriageEmailRequestRecord,
  changes: Partial<TriageEmailRequestRecord>,
) {
  Object.assign(email, changes, { processedOn: new Date().toISOString() });
  const data = { itemId: messageIdOf(email) };
  sandbox.liveFeed.send(SsePayloadName.UserMessageRefresh, data, email.userId);
  return email;
}
