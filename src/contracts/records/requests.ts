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

/** A request of funds on a card, of cash at an ATM or of a new card. */
export interface CardRequestRecord {
  readonly id: string;
  readonly accountId: string;
  readonly userId: string;
  readonly type: CardRequestType;
  readonly status: RequestStatus;
  /** A request about a card names it either as one of the platform's own or as a linked one. */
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

/** What a new request of any kind looks like on its way to the platform. */
export interface NewCardRequestBody {
  readonly type: CardRequestType;
  readonly note: string;
  readonly teamId?: string;
  readonly cardType?: CardType;
  /** A decimal number written as text. */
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

/** What a bulk approval did approve. */
export interface BulkApprovalAnswer {
  readonly expenseIds: readonly string[];
  readonly cardRequestIds: readonly string[];
  readonly purchaseOrderIds: readonly string[];
}
