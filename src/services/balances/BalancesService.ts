import type { Balance } from '#/contracts/records/balances';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class BalancesService {
  constructor(private readonly client: ApiClient) {}

  get(): Promise<Balance[]> {
    return call(this.client, mainApi.balances.list);
  }
}
