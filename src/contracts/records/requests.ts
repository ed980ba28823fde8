import type { CardRequestType } from '#/contracts/cards/cardRequests';
import type { CardType } from '#/contracts/cards/cards';
import type { RequestApprovalType } from '#/contracts/requests/approvals';
import type { RequestStatus } from '#/contracts/requests/requestStatus';

/** One step of a request's approval trail. */
export interface AuditLogEntry<Action extends string = string> {
  action: Action;
  actor: { id: string; name: string; email: string };
  data?: { reason?: string };
}

export interface Approver {
  id: string;
  name: string;
}

export interface RequestApprovalRule<Type extends string = RequestApprovalType> {
  type: Type;
  userId?: string;
  userName?: string;
  groupName?: string;
}

/** A request of funds on a card, of cash at an ATM or of a new card. */
export interface CardRequestRecord {
  id: string;
  accountId: string;
  userId: string;
  type: CardRequestType;
  status: RequestStatus;
  /** A request about a card names it either as one of the platform's own or as a linked one. */
  cardId?: string;
  linkedCardId?: string;
  note: string;
  metadata: { amount?: number; currency?: string; cardType?: CardType };
  approvers: string[];
  approvalRules?: RequestApprovalRule[];
  userTeams?: { label: string }[];
  userCardsCount?: { physical: number; virtual: number };
  createdAt: string;
  auditLogs?: AuditLogEntry[];
  accountName?: string;
}

export type CardIdPayload =
  { cardId: string; linkedCardId?: undefined } | { linkedCardId: string; cardId?: undefined };

export interface NewCardRequest {
  note: string;
  teamId?: string;
  cardType: CardType;
}

export interface NewFundRequest {
  cardId?: string;
  linkedCardId?: string;
  amount: number;
  note: string;
  approverId?: string;
  teamId?: string;
  type?: CardRequestType;
}

/** What a new request of any kind looks like on its way to the platform. */
export interface NewCardRequestBody {
  type: CardRequestType;
  note: string;
  teamId?: string;
  cardType?: CardType;
  /** A decimal number written as text. */
  amount?: string;
  approverId?: string;
  cardId?: string;
  linkedCardId?: string;
}

export interface BulkApproval {
  approverId: string;
  expenseRequests: { expenseId: string; accountId: string }[];
  cardRequests: { id: string; cardId?: string; accountId: string }[];
  purchaseOrderRequests: { purchaseOrderId: string; accountId: string }[];
}

/** What a bulk approval did approve. */
export interface BulkApprovalAnswer {
  expenseIds: string[];
  cardRequestIds: string[];
  purchaseOrderIds: string[];
}
