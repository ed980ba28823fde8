import type { CardRequestType } from '#/contracts/cards/cardRequests';
import type { CardType } from '#/contracts/cards/cards';
import type { RequestApprovalType } from '#/contracts/requests/approvals';
import type { RequestStatus } from '#/contracts/requests/requestStatus';

/** One step of a request's approval trail. */
export interface AuditLogEntry<Action extends string = string> {
  readonly action: Action;
  readonly actor: { readonly id: string; readonly name: string; readonly email: string };
  readonly data?: { readonly reason?: string };
}

export interface Approver {
  readonly id: string;
  readonly name: string;
}

export interface RequestApprovalRule<Type extends string = RequestApprovalType> {
  readonly type: Type;
  readonly userId?: string;
  readonly userName?: string;
  readonly groupName?: string;
}

/** A request for card funds, for an ATM cash withdrawal, or for a new card. */
export interface CardRequestRecord {
  readonly id: string;
  readonly accountId: string;
  readonly userId: string;
  readonly type: CardRequestType;
  readonly status: RequestStatus;
  /** A request about an existing card sets `cardId` for a Corvane card, or else `linkedCardId`. */
  readonly cardId?: string;
  readonly linkedCardId?: string;
  readonly note: string;
  readonly metadata: {
    readonly amount?: number;
    readonly currency?: string;
    readonly cardType?: CardType;
  };
  readonly approvers: readonly string[];
  readonly approvalRules?: readonly RequestApprovalRule[];
  readonly userTeams?: readonly { readonly label: string }[];
  readonly userCardsCount?: { readonly physical: number; readonly virtual: number };
  readonly createdAt: string;
  readonly auditLogs?: readonly AuditLogEntry[];
  readonly accountName?: string;
}

export type CardIdPayload =
  | { readonly cardId: string; readonly linkedCardId?: undefined }
  | { readonly linkedCardId: string; readonly cardId?: undefined };

export interface NewCardRequest {
  readonly note: string;
  readonly teamId?: string;
  readonly cardType: CardType;
}

export interface NewFundRequest {
  readonly cardId?: string;
  readonly linkedCardId?: string;
  readonly amount: number;
  readonly note: string;
  readonly approverId?: string;
  readonly teamId?: string;
  readonly type?: CardRequestType;
}

/** The HTTP body that creates a card request of any type. */
export interface NewCardRequestBody {
  readonly type: CardRequestType;
  readonly note: string;
  readonly teamId?: string;
  readonly cardType?: CardType;
  /** A decimal number as a string. */
  readonly amount?: string;
  readonly approverId?: string;
  readonly cardId?: string;
  readonly linkedCardId?: string;
}

export interface BulkApproval {
  readonly approverId: string;
  readonly expenseRequests: readonly { readonly expenseId: string; readonly accountId: string }[];
  readonly cardRequests: readonly {
    readonly id: string;
    readonly cardId?: string;
    readonly accountId: string;
  }[];
  readonly purchaseOrderRequests: readonly {
    readonly purchaseOrderId: string;
    readonly accountId: string;
  }[];
}

/** The response to a bulk approval, listing the items that were actually approved. */
export interface BulkApprovalAnswer {
  readonly expenseIds: readonly string[];
  readonly cardRequestIds: readonly string[];
  readonly purchaseOrderIds: readonly string[];
}
