import type { InsuranceStatus } from '#/contracts/records/users';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class InsuranceService {
  constructor(private readonly client: ApiClient) {}

  /** Returns the status of the signed-in user's travel insurance. */
  getInsuranceStatus(): Promise<InsuranceStatus> {
    return call(this.client, mainApi.users.insuranceStatus);
  }
}
