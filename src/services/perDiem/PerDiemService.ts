import { isAxiosError } from 'axios';

import { CreatePolicyErrorCodes } from '#/contracts/perDiem/PerDiem';
import type {
  PerDiemPolicy,
  PerDiemRate,
  PerDiemRule,
  TripDay,
  TripStop,
} from '#/contracts/records/perDiem';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { PerDiemStopsEnteredError } from '#/services/http/errors';
import { mainApi } from '#/services/paths';
import { withDates } from '#/services/withDates';

const errorCodes: readonly string[] = Object.values(CreatePolicyErrorCodes);

export class PerDiemService {
  constructor(private readonly client: ApiClient) {}

  async getAccountPolicies(validFrom?: Date, validTo?: Date): Promise<PerDiemPolicy[]> {
    const query = { validFrom: validFrom?.toISOString(), validTo: validTo?.toISOString() };
    const policies = await call(this.client, mainApi.perDiem.policies, { query });
    return policies.map((policy) => withDates(policy, 'validFrom', 'validTo', 'createdAt'));
  }

  getRulesByPolicyId(policyId: string): Promise<PerDiemRule[]> {
    return call(this.client, mainApi.perDiem.rules, { params: { policyId } });
  }

  getRatesByPolicyId(policyId: string): Promise<PerDiemRate[]> {
    return call(this.client, mainApi.perDiem.rates, { params: { policyId } });
  }

  async getDaysFromStops(stops: TripStop[]): Promise<TripDay[] | undefined> {
    try {
      const days = await call(this.client, mainApi.perDiem.daysFromStops, { body: { stops } });
      return days ? days.map((day) => withDates(day, 'date')) : undefined;
    } catch (error) {
      const code = isAxiosError<{ message?: string }>(error) && error.response?.data?.message;
      if (code && errorCodes.includes(code)) throw new PerDiemStopsEnteredError(code, error);
      throw error;
    }
  }
}
