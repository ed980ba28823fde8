import type { ValueOf } from '#/contracts/ValueOf';

export {
  PurchaseOrderAuditLogAction,
  PurchaseOrderAuditLogPropName,
} from '#/contracts/purchaseOrders/purchaseOrderAuditLogs';
export { PurchaseOrderWorkflowPolicyType } from '#/contracts/requests/purchaseOrderApprovals';

export const PurchaseOrderStatus = {
  Draft: 'draft',
  PendingApproval: 'pending_approval',
  Open: 'open',
  Closed: 'closed',
  Rejected: 'rejected',
  Returned: 'returned',
} as const;
export type PurchaseOrderStatus = ValueOf<typeof PurchaseOrderStatus>;

/** How delivery of an order is confirmed: by a receipt note, or by the invoice alone. */
export const PurchaseOrderItemType = {
  ReceiptNote: 'receipt_note',
  Invoice: 'invoice',
} as const;
export type PurchaseOrderItemType = ValueOf<typeof PurchaseOrderItemType>;

export const ReceivedQuantityStatus = {
  None: 'none',
  Partial: 'partial',
  Full: 'full',
  Discrepancy: 'discrepancy',
} as const;
export type ReceivedQuantityStatus = ValueOf<typeof ReceivedQuantityStatus>;

export const PurchaseOrderAuditLogTargetType = {
  PurchaseOrder: 'purchase_order',
  PurchaseOrderDocument: 'purchase_order_document',
  PurchaseOrderItem: 'purchase_order_item',
  PurchaseOrderReceiptNote: 'purchase_order_receipt_note',
  PurchaseOrderConfig: 'config',
} as const;
export type PurchaseOrderAuditLogTargetType = ValueOf<typeof PurchaseOrderAuditLogTargetType>;
