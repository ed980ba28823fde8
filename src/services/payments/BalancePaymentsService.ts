import type {
  BulkBalancePaymentRecord,
  BalancePaymentRecord,
  PendingPaymentsByAccount,
} from '#/contracts/records/payments';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

const api = mainApi.balancePayments;

export class BalancePaymentsService {
  constructor(private readonly client: ApiClient) {}

  getAllUserAccountsPendingConfirmation(): Promise<PendingPaymentsByAccount> {
    return call(this.client, api.pending);
  }

  getById(paymentId: string): Promise<BalancePaymentRecord> {
    return call(this.client, api.get, { params: { paymentId } });
  }

  getBulkPaymentById(bulkPaymentId: string): Promise<BulkBalancePaymentRecord> {
    return call(this.client, api.getBulk, { params: { bulkPaymentId } });
  }

  approveBalancePayment(paymentId: string): Promise<void> {
    return call(this.client, api.approve, { params: { paymentId } });
  }

  rejectBalancePayment(paymentId: string): Promise<void> {
    return call(this.client, api.reject, { params: { paymentId } });
  }

  approveBulkBalancePayment(bulkPaymentId: string): Promise<void> {
    return call(this.client, api.approveBulk, { params: { bulkPaymentId } });
  }

  rejectBulkBalancePayment(bulkPaymentId: string): Promise<void> {
    return call(this.client, api.rejectBulk, { params: { bulkPaymentId } });
  }
}
