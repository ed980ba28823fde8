import type { AccountStore } from '#/access/AccountStore';
import type { MileageConfig } from '#/contracts/records/mileage';

/** What the current account pays for drives, and how far somebody has driven already. */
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
