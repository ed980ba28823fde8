/*
 * Describes purchase orders as they are listed, approved and received. A request record wraps one
 * order with its account and audit trail, and the order holds its items and the approval rules it
 * waits for. Receipt notes have three shapes: the draft from the app, the body built from it, and
 * the stored record.
 */
import type * as PurchaseOrders from '#/contracts/purchaseOrders/PurchaseOrders';
import type { FilterSegment } from '#/contracts/filters/filterSegment';

/**
 * Only the id is certain to be present, so code that shows or sums quantities and prices must
 * handle undefined.
 */
export interface PurchaseOrderItemRecord {
  readonly id: string;
  readonly description?: string;
  readonly purchasedQuantity?: number;
  readonly receivedQuantity?: number;
  readonly quantityStatus?: PurchaseOrders.ReceivedQuantityStatus;
  readonly unitPrice?: number;
  readonly totalPurchasedAmount?: number;
  readonly expenseCategory?: { readonly name: string };
  readonly expenseCustomFields?: readonly {
    readonly fieldId: string;
    readonly fieldLabel: string;
    readonly value: string;
  }[];
}

/**
 * An order can wait for several rules at once, each with its own canApprove, so the user's right
 * to approve has to be read per rule.
 */
export interface PurchaseOrderApprovalRule {
  /** Whether the signed-in user may approve under this rule. */
  readonly canApprove: boolean;
  readonly type: PurchaseOrders.PurchaseOrderWorkflowPolicyType;
  readonly approvers?: readonly { readonly names: string }[];
}

/**
 * The id identifies the order in code, while identifier is for display and may be absent. The
 * total in purchasedAmount is required even though items may be left out.
 */
export interface PurchaseOrderRecord {
  readonly id: string;
  /** The order number shown to users. */
  readonly identifier?: string;
  readonly title: string;
  readonly status: PurchaseOrders.PurchaseOrderStatus;
  readonly type: PurchaseOrders.PurchaseOrderItemType;
  readonly currency?: string;
  readonly purchasedAmount: number;
  readonly note?: string;
  readonly createdAt: string;
  readonly owner: { readonly userId: string; readonly userNames: string };
  readonly items?: readonly PurchaseOrderItemRecord[];
  readonly approvalProcessWaitingFor?: {
    readonly approvalRules?: readonly PurchaseOrderApprovalRule[];
  };
  /** Who returned the order and why. */
  readonly approvalProcessState?: { readonly userNames?: string; readonly reason?: string };
}

export interface PurchaseOrderAuditLogEntry {
  readonly actor: { readonly id: string; readonly names: string; readonly email: string };
  readonly action: PurchaseOrders.PurchaseOrderAuditLogAction;
  readonly rejectReason?: string;
  readonly returnReason?: string;
}

/**
 * The audit logs sit beside the order, not inside it, and may be absent.
 */
export interface PurchaseOrderRequestRecord {
  readonly accountId: string;
  readonly accountName?: string;
  readonly supplierName?: string;
  readonly ownerTeamNames?: readonly string[];
  readonly auditLogs?: readonly PurchaseOrderAuditLogEntry[];
  readonly purchaseOrder: PurchaseOrderRecord;
}

export interface PurchaseOrderQuery {
  /** The first page is 1. */
  readonly page?: number;
  readonly pageSize?: number;
  readonly status?: PurchaseOrders.PurchaseOrderStatus;
  readonly filterSegment?: FilterSegment;
}

/** A receipt note as the app passes it to the service, which maps it to `NewReceiptNote`. */
export interface ReceiptNoteDraft {
  readonly note: string;
  readonly number: string;
  readonly date?: Date;
  readonly fileId: string;
  readonly itemQuantities: readonly { readonly id: string; readonly quantity: number }[];
}

/**
 * Holds the same data as the draft under other names: number becomes receiptNumber, date becomes
 * documentDate and fileId becomes documentFileId. In each quantity, id becomes purchaseOrderItemId
 * and quantity becomes receivedQuantity.
 */
export interface NewReceiptNote {
  readonly note: string;
  readonly receiptNumber: string;
  readonly documentDate?: Date;
  readonly documentFileId: string;
  readonly quantities: readonly {
    readonly purchaseOrderItemId: string;
    readonly receivedQuantity: number;
  }[];
}

/**
 * The date is a string here but a Date in the two shapes above, so it must be parsed before the
 * two are compared.
 */
export interface ReceiptNoteRecord {
  readonly id: string;
  readonly note: string;
  readonly receiptNumber?: string;
  readonly documentDate?: string;
}
