import type { AccountStore } from '#/access/AccountStore';
import type { MileageConfig } from '#/contracts/records/mileage';

/** Fetches the current account's mileage rates, and the distance that a user has driven so far. */
export class MileageStore {
  constructor(private readonly accountStore: Pick<AccountStore, 'accountServices'>) {}

  async getMileageConfig(): Promise<MileageConfig | undefined> {
    return this.service?.getMileageConfig();
  }

  async getTotalDistance(userId: string): Promise<{ totalDistance: number } | undefined> {
    return this.service?.getTotalDistance(userId);
  }

  private get service() {
    return this.accountStore.accountServices?.mileageService;
  }
}
