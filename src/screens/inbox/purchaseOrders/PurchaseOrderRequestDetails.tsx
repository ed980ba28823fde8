export function PurchaseOrderRequestDetails(_props: { userMessageId: string }) {
  return null;
}
