import type { OpenBankingAccount } from '#/contracts/records/balances';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class OpenBankingService {
  constructor(private readonly client: ApiClient) {}

  /** Returns the bank accounts that the company has connected. */
  get(accountId: string): Promise<OpenBankingAccount[]> {
    return call(this.client, mainApi.balances.openBanking, { params: { accountId } });
  }
}
