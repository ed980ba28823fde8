import type {
  BulkExternalPaymentRecord,
  ExternalPaymentRecord,
  PendingPaymentsByAccount,
} from '#/contracts/records/payments';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import type { Attempt } from '#/services/http/sendOnce';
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

  approveExternalPayment(attempt: Attempt, paymentId: string): Promise<void> {
    return callOnce(attempt, this.client, api.approve, { params: { paymentId } });
  }

  rejectExternalPayment(attempt: Attempt, paymentId: string): Promise<void> {
    return callOnce(attempt, this.client, api.reject, { params: { paymentId } });
  }

  approveBulkExternalPayment(attempt: Attempt, bulkPaymentId: string): Promise<void> {
    return callOnce(attempt, this.client, api.approveBulk, { params: { bulkPaymentId } });
  }

  rejectBulkExternalPayment(attempt: Attempt, bulkPaymentId: string): Promise<void> {
    return callOnce(attempt, this.client, api.rejectBulk, { params: { bulkPaymentId } });
  }
}
