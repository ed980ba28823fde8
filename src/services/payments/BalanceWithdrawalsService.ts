import type { BalanceWithdrawalRecord } from '#/contracts/records/payments';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

const api = mainApi.balanceWithdrawals;

export class BalanceWithdrawalsService {
  constructor(private readonly client: ApiClient) {}

  getById(requestId: string): Promise<BalanceWithdrawalRecord> {
    return call(this.client, api.get, { params: { requestId } });
  }

  approve(requestId: string): Promise<void> {
    return call(this.client, api.approve, { params: { requestId } });
  }

  reject(requestId: string): Promise<void> {
    return call(this.client, api.reject, { params: { requestId } });
  }
}
