import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class IbanService {
  constructor(private readonly client: ApiClient) {}

  getBicInfoByIban({ iban }: { iban: string }): Promise<{ ibanInfo: { bic?: string } }> {
    return call(this.client, mainApi.bankDetails.bic, { query: { iban } });
  }
}
