import type { SpendPolicy } from '#/contracts/records/cards';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class SpendPoliciesService {
  constructor(private readonly client: ApiClient) {}

  get(): Promise<{ items: SpendPolicy[] }> {
    return call(this.client, mainApi.spendPolicies.list);
  }
}
