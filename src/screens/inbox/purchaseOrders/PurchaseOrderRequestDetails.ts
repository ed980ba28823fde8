import { detailsOf } from '#/screens/inbox/request/detailsOf';

import { PurchaseOrderRequestStore } from './PurchaseOrderRequestStore';
import { PurchaseOrderRequestView } from './PurchaseOrderRequestView';

export const PurchaseOrderRequestDetails = detailsOf(
  PurchaseOrderRequestStore,
  PurchaseOrderRequestView,
);
