import type { InboxFilterRules } from '#/contracts/inbox/inboxFilters';
import type { UserMessageType } from '#/contracts/inbox/userMessageType';
import type { MailboxType, TriageEmailRequestStatus } from '#/contracts/inbox/triageEmails';
import type { ExpenseRequestRecord, RequestDocument } from '#/contracts/records/expenses';
import type { PurchaseOrderRequestRecord } from '#/contracts/records/purchaseOrders';
import type { CardRequestRecord } from '#/contracts/records/requests';

/** A receipt or an invoice that reached the company's mailbox. */
export interface TriageEmailRequestRecord {
  id: string;
  accountId?: string;
  userId: string;
  status: TriageEmailRequestStatus;
  mailboxType: MailboxType;
  senderName?: string;
  senderEmail: string;
  subject: string;
  sentTo: string;
  forwarderEmail?: string;
  createdAt: string;
  processedOn?: string;
  expenseId?: string;
  file: RequestDocument;
}

export type TriageEmailChanges = Partial<
  Pick<TriageEmailRequestRecord, 'status' | 'expenseId' | 'accountId'>
>;

/** The request itself, under the key of its kind. */
export interface UserMessageData {
  cardRequest?: CardRequestRecord;
  expenseRequest?: ExpenseRequestRecord;
  purchaseOrderRequest?: PurchaseOrderRequestRecord;
  triageEmailRequest?: TriageEmailRequestRecord;
}

export interface UserMessageMetadata {
  accountId: string;
  fundRequestId?: string;
  atmRequestId?: string;
  cardRequestId?: string;
  cardId?: string;
  expenseId?: string;
  purchaseOrderId?: string;
}

/** A message of the approval inbox as the platform sends it. */
export interface UserMessageRecord {
  id: string;
  type: UserMessageType;
  title: string;
  message: string;
  createdAt: string;
  completed: boolean;
  userId: string;
  sender: { id: string; email: string; name: string };
  metadata: UserMessageMetadata;
  data: UserMessageData;
}

export interface InboxFilterRule {
  value: string;
  rule: InboxFilterRules;
}

export interface InboxQuery {
  /** Counted from 1. */
  page: number;
  pageSize: number;
  isCompleted?: boolean;
  type?: InboxFilterRule[];
  accounts?: InboxFilterRule[];
}

export interface InboxSearch {
  skip: number;
  take: number;
  version: '2';
  completed?: boolean;
  type?: InboxFilterRule[];
  accounts?: InboxFilterRule[];
}

export interface InboxCounts {
  total: number;
  pending: number;
}
