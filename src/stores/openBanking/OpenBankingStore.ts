import type { AccountStore } from '#/access/AccountStore';
import type { OpenBankingAccount } from '#/contracts/records/balances';

/** Fetches the bank accounts that a company has connected. Nothing is cached. */
export class OpenBankingStore {
  constructor(
    private readonly accountStore: Pick<AccountStore, 'account' | 'getAccountServices'>,
  ) {}

  /** Returns the default bank account for this currency. */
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
