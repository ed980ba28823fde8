import type { ReceiptNoteRecord } from '#/contracts/records/purchaseOrders';
import { NavigationBase } from '#/stores/navigation/NavigationBase';
import { returnTo } from '#/stores/navigation/returnTo';

export class PurchaseOrdersNavigation extends NavigationBase {
  /** At once: the screen that asks is on display. */
  openReceiptNoteReview(receiptNote: ReceiptNoteRecord, purchaseOrderId: string) {
    this.navigator.dispatch(returnTo('ReceiptNoteSummary', { receiptNote, purchaseOrderId }));
  }
}
