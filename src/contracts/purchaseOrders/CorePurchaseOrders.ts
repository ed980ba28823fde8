import type { ValueOf } from '#/contracts/ValueOf';

export {
  PurchaseOrderAuditLogAction,
  PurchaseOrderAuditLogPropName,
} from '#/contracts/purchaseOrders/purchaseOrderAuditLogs';

export const PurchaseOrderAuditLogTargetType = {
  PurchaseOrder: 'purchase_order',
  PurchaseOrderDocument: 'purchase_order_document',
  PurchaseOrderItem: 'purchase_order_item',
  PurchaseOrderReceiptNote: 'purchase_order_receipt_note',
} as const;
export type PurchaseOrderAuditLogTargetType = ValueOf<typeof PurchaseOrderAuditLogTargetType>;

export const InvoicedAmountStatus = {
  None: 'none',
  Partial: 'partial',
  Matched: 'matched',
  Discrepancy: 'discrepancy',
} as const;
export type InvoicedAmountStatus = ValueOf<typeof InvoicedAmountStatus>;
