import type {
  BulkBalancePaymentRecord,
  BalancePaymentRecord,
  PendingPaymentsByAccount,
} from '#/contracts/records/payments';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import type { Attempt } from '#/services/http/sendOnce';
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

  approveBalancePayment(attempt: Attempt, paymentId: string): Promise<void> {
    return callOnce(attempt, this.client, api.approve, { params: { paymentId } });
  }

  rejectBalancePayment(attempt: Attempt, paymentId: string): Promise<void> {
    return callOnce(attempt, this.client, api.reject, { params: { paymentId } });
  }

  approveBulkBalancePayment(attempt: Attempt, bulkPaymentId: string): Promise<void> {
    return callOnce(attempt, this.client, api.approveBulk, { params: { bulkPaymentId } });
  }

  rejectBulkBalancePayment(attempt: Attempt, bulkPaymentId: string): Promise<void> {
    return callOnce(attempt, this.client, api.rejectBulk, { params: { bulkPaymentId } });
  }
}
