import type {
  PurchaseOrderItemRecord,
  PurchaseOrderQuery,
  PurchaseOrderRecord,
  ReceiptNoteDraft,
  ReceiptNoteRecord,
} from '#/contracts/records/purchaseOrders';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { withServiceErrors } from '#/services/http/errors';
import type { FileClient, ReceiptNoteFile, UploadDocument } from '#/services/http/FileClient';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

const api = mainApi.purchaseOrders;

export class PurchaseOrdersService {
  constructor(
    private readonly client: ApiClient,
    private readonly fileClient: FileClient,
  ) {}

  async getPurchaseOrders({
    page,
    pageSize,
    status,
    filterSegment,
  }: PurchaseOrderQuery = {}): Promise<PurchaseOrderRecord[]> {
    const { items } = await call(this.client, api.list, {
      query: {
        ...(page && pageSize && { skip: `${(page - 1) * pageSize}`, take: `${pageSize}` }),
        status,
        filterSegments: filterSegment && JSON.stringify(filterSegment),
      },
    });
    return items;
  }

  getPurchaseOrderById(purchaseOrderId: string): Promise<PurchaseOrderRecord> {
    return call(this.client, api.get, { params: { purchaseOrderId } });
  }

  async getPurchaseOrderItems(purchaseOrderId: string): Promise<PurchaseOrderItemRecord[]> {
    const { items } = await call(this.client, api.items, { params: { purchaseOrderId } });
    return items;
  }

  uploadReceiptNoteDocument(
    purchaseOrderId: string,
    document: UploadDocument,
  ): Promise<ReceiptNoteFile> {
    return this.fileClient.uploadReceiptNoteDocument(purchaseOrderId, document);
  }

  submitReceiptNote(
    attempt: Attempt,
    purchaseOrderId: string,
    { number, date, fileId, itemQuantities, ...fields }: ReceiptNoteDraft,
  ): Promise<ReceiptNoteRecord> {
    return callOnce(attempt, this.client, api.addReceiptNote, {
      params: { purchaseOrderId },
      body: {
        ...fields,
        receiptNumber: number,
        documentDate: date,
        documentFileId: fileId,
        quantities: itemQuantities.map(({ id, quantity }) => ({
          purchaseOrderItemId: id,
          receivedQuantity: quantity,
        })),
      },
    });
  }

  approve(attempt: Attempt, purchaseOrderId: string): Promise<void> {
    return withServiceErrors(() =>
      callOnce(attempt, this.client, api.approve, { params: { purchaseOrderId } }),
    );
  }

  reject(attempt: Attempt, purchaseOrderId: string, reason: string): Promise<void> {
    return withServiceErrors(() =>
      callOnce(attempt, this.client, api.reject, { params: { purchaseOrderId }, body: { reason } }),
    );
  }

  return(attempt: Attempt, purchaseOrderId: string, reason: string): Promise<void> {
    return withServiceErrors(() =>
      callOnce(attempt, this.client, api.return, { params: { purchaseOrderId }, body: { reason } }),
    );
  }
}
