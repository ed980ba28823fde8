import type { AccountStore } from '#/access/AccountStore';
import type { Balance } from '#/contracts/records/balances';

/** Fetches the balances of any of the user's accounts. Nothing is cached. */
export class BalanceStore {
  constructor(
    private readonly accountStore: Pick<AccountStore, 'account' | 'getAccountServices'>,
  ) {}

  async getBalance(balanceId: string, accountId?: string): Promise<Balance | undefined> {
    return (await this.getBalances(accountId)).find(({ id }) => id === balanceId);
  }

  async getBalances(accountId?: string): Promise<Balance[]> {
    const ownerId = accountId || this.accountStore.account?.id;
    return ownerId ? this.accountStore.getAccountServices(ownerId).balanceService.get() : [];
  }
}
