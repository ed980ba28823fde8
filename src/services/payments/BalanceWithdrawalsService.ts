import type { BalanceWithdrawalRecord } from '#/contracts/records/payments';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

const api = mainApi.balanceWithdrawals;

export class BalanceWithdrawalsService {
  constructor(private readonly client: ApiClient) {}

  getById(requestId: string): Promise<BalanceWithdrawalRecord> {
    return call(this.client, api.get, { params: { requestId } });
  }

  approve(attempt: Attempt, requestId: string): Promise<void> {
    return callOnce(attempt, this.client, api.approve, { params: { requestId } });
  }

  reject(attempt: Attempt, requestId: string): Promise<void> {
    return callOnce(attempt, this.client, api.reject, { params: { requestId } });
  }
}
