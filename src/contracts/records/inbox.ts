import type { InboxFilterRules } from '#/contracts/inbox/inboxFilters';
import type { UserMessageType } from '#/contracts/inbox/userMessageType';
import type { MailboxType, TriageEmailRequestStatus } from '#/contracts/inbox/triageEmails';
import type { ExpenseRequestRecord, RequestDocument } from '#/contracts/records/expenses';
import type { PurchaseOrderRequestRecord } from '#/contracts/records/purchaseOrders';
import type { CardRequestRecord } from '#/contracts/records/requests';

/** A receipt or an invoice that reached the company's mailbox. */
export interface TriageEmailRequestRecord {
  readonly id: string;
  readonly accountId?: string;
  readonly userId: string;
  readonly status: TriageEmailRequestStatus;
  readonly mailboxType: MailboxType;
  readonly senderName?: string;
  readonly senderEmail: string;
  readonly subject: string;
  readonly sentTo: string;
  readonly forwarderEmail?: string;
  readonly createdAt: string;
  readonly processedOn?: string;
  readonly expenseId?: string;
  readonly file: RequestDocument;
}

export type TriageEmailChanges = Partial<
  Pick<TriageEmailRequestRecord, 'status' | 'expenseId' | 'accountId'>
>;

/** The request that the message is about, under the key for its type. */
export interface UserMessageData {
  readonly cardRequest?: CardRequestRecord;
  readonly expenseRequest?: ExpenseRequestRecord;
  readonly purchaseOrderRequest?: PurchaseOrderRequestRecord;
  readonly triageEmailRequest?: TriageEmailRequestRecord;
}

export interface UserMessageMetadata {
  readonly accountId: string;
  readonly fundRequestId?: string;
  readonly atmRequestId?: string;
  readonly cardRequestId?: string;
  readonly cardId?: string;
  readonly expenseId?: string;
  readonly purchaseOrderId?: string;
}

/** An approval inbox message, as the API returns it. */
export interface UserMessageRecord {
  readonly id: string;
  readonly type: UserMessageType;
  readonly title: string;
  readonly message: string;
  readonly createdAt: string;
  readonly completed: boolean;
  readonly userId: string;
  readonly sender: { readonly id: string; readonly email: string; readonly name: string };
  readonly metadata: UserMessageMetadata;
  readonly data: UserMessageData;
}

export interface InboxFilterRule {
  readonly value: string;
  readonly rule: InboxFilterRules;
}

export interface InboxQuery {
  /** The first page is 1. */
  readonly page: number;
  readonly pageSize: number;
  readonly isCompleted?: boolean;
  readonly type?: readonly InboxFilterRule[];
  readonly accounts?: readonly InboxFilterRule[];
}

export interface InboxSearch {
  readonly skip: number;
  readonly take: number;
  readonly version: '2';
  readonly completed?: boolean;
  readonly type?: readonly InboxFilterRule[];
  readonly accounts?: readonly InboxFilterRule[];
}

export interface InboxCounts {
  readonly total: number;
  readonly pending: number;
}
