import type * as PurchaseOrders from '#/contracts/purchaseOrders/PurchaseOrders';
import type { FilterSegment } from '#/contracts/filters/filterSegment';

export interface PurchaseOrderItemRecord {
  id: string;
  description?: string;
  purchasedQuantity?: number;
  receivedQuantity?: number;
  quantityStatus?: PurchaseOrders.ReceivedQuantityStatus;
  unitPrice?: number;
  totalPurchasedAmount?: number;
  expenseCategory?: { name: string };
  expenseCustomFields?: { fieldId: string; fieldLabel: string; value: string }[];
}

export interface PurchaseOrderApprovalRule {
  /** Whether the signed-in user may approve under this rule. */
  canApprove: boolean;
  type: PurchaseOrders.PurchaseOrderWorkflowPolicyType;
  approvers?: { names: string }[];
}

export interface PurchaseOrderRecord {
  id: string;
  /** The order number that people see. */
  identifier?: string;
  title: string;
  status: PurchaseOrders.PurchaseOrderStatus;
  type: PurchaseOrders.PurchaseOrderItemType;
  currency?: string;
  purchasedAmount: number;
  note?: string;
  createdAt: string;
  owner: { userId: string; userNames: string };
  items?: PurchaseOrderItemRecord[];
  approvalProcessWaitingFor?: { approvalRules?: PurchaseOrderApprovalRule[] };
  /** Who returned the order and why. */
  approvalProcessState?: { userNames?: string; reason?: string };
}

export interface PurchaseOrderAuditLogEntry {
  actor: { id: string; names: string; email: string };
  action: PurchaseOrders.PurchaseOrderAuditLogAction;
  rejectReason?: string;
  returnReason?: string;
}

export interface PurchaseOrderRequestRecord {
  accountId: string;
  accountName?: string;
  supplierName?: string;
  ownerTeamNames?: string[];
  auditLogs?: PurchaseOrderAuditLogEntry[];
  purchaseOrder: PurchaseOrderRecord;
}

export interface PurchaseOrderQuery {
  /** Counted from 1. */
  page?: number;
  pageSize?: number;
  status?: PurchaseOrders.PurchaseOrderStatus;
  filterSegment?: FilterSegment;
}

/** A receipt note on its way to the service. */
export interface ReceiptNoteDraft {
  note: string;
  number: string;
  date?: Date;
  fileId: string;
  itemQuantities: { id: string; quantity: number }[];
}

export interface NewReceiptNote {
  note: string;
  receiptNumber: string;
  documentDate?: Date;
  documentFileId: string;
  quantities: { purchaseOrderItemId: string; receivedQuantity: number }[];
}

export interface ReceiptNoteRecord {
  id: string;
  note: string;
  receiptNumber?: string;
  documentDate?: string;
}
