import type {
  BulkExternalPaymentRecord,
  ExternalPaymentRecord,
  PendingPaymentsByAccount,
} from '#/contracts/records/payments';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

const api = mainApi.externalPayments;

export class ExternalPaymentsService {
  constructor(private readonly client: ApiClient) {}

  getAllUserAccountsPendingConfirmation(): Promise<PendingPaymentsByAccount> {
    return call(this.client, api.pending);
  }

  getById(paymentId: string): Promise<ExternalPaymentRecord> {
    return call(this.client, api.get, { params: { paymentId } });
  }

  getBulkPaymentById(bulkPaymentId: string): Promise<BulkExternalPaymentRecord> {
    return call(this.client, api.getBulk, { params: { bulkPaymentId } });
  }

  approveExternalPayment(paymentId: string): Promise<void> {
    return call(this.client, api.approve, { params: { paymentId } });
  }

  rejectExternalPayment(paymentId: string): Promise<void> {
    return call(this.client, api.reject, { params: { paymentId } });
  }

  approveBulkExternalPayment(bulkPaymentId: string): Promise<void> {
    return call(this.client, api.approveBulk, { params: { bulkPaymentId } });
  }

  rejectBulkExternalPayment(bulkPaymentId: string): Promise<void> {
    return call(this.client, api.rejectBulk, { params: { bulkPaymentId } });
  }
}
