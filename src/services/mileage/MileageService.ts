import type { MileageConfig } from '#/contracts/records/mileage';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class MileageService {
  constructor(private readonly client: ApiClient) {}

  getMileageConfig(): Promise<MileageConfig> {
    return call(this.client, mainApi.mileage.config);
  }

  /** Returns the distance that the user has driven so far, in the account's unit. */
  getTotalDistance(userId: string): Promise<{ totalDistance: number }> {
    return call(this.client, mainApi.mileage.totalDistance, { params: { userId } });
  }
}
