import type { Account } from '#/contracts/records/accounts';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class AccountsService {
  constructor(private readonly client: ApiClient) {}

  getAccounts(): Promise<Account[]> {
    return call(this.client, mainApi.accounts.list);
  }

  getAccount(accountId: string): Promise<Account> {
    return call(this.client, mainApi.accounts.get, { params: { accountId } });
  }
}
