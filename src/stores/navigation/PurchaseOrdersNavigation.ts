import { StackActions } from '@react-navigation/native';

import type { ReceiptNoteRecord } from '#/contracts/records/purchaseOrders';
import { NavigationBase } from '#/stores/navigation/NavigationBase';

export class PurchaseOrdersNavigation extends NavigationBase {
  /** Pushes at once onto the form in front. An earlier note's summary may still be open below. */
  openReceiptNoteReview(receiptNote: ReceiptNoteRecord, purchaseOrderId: string) {
    this.navigator.dispatch(
      StackActions.push('ReceiptNoteSummary', { receiptNote, purchaseOrderId }),
    );
  }
}
