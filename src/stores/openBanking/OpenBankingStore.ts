import type { AccountStore } from '#/access/AccountStore';
import type { OpenBankingAccount } from '#/contracts/records/balances';

/** The bank accounts that a company connected, always asked anew. */
export class OpenBankingStore {
  constructor(
    private readonly accountStore: Pick<AccountStore, 'account' | 'getAccountServices'>,
  ) {}

  /** The one that pays in this currency. */
  async getBankAccount(
    currency: string,
    accountId?: string,
  ): Promise<OpenBankingAccount | undefined> {
    const accounts = await this.getBankAccounts(accountId);
    return accounts.find((account) => account.currency === currency && account.isDefault);
  }

  async getBankAccounts(accountId?: string): Promise<OpenBankingAccount[]> {
    const ownerId = accountId || this.accountStore.account?.id;
    if (!ownerId) return [];
    return this.accountStore.getAccountServices(ownerId).openBankingService.get(ownerId);
  }
}
