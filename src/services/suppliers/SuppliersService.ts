import type { SupplierQuery, SupplierRecord } from '#/contracts/records/suppliers';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class SuppliersService {
  constructor(private readonly client: ApiClient) {}

  get(query: SupplierQuery): Promise<{ items: SupplierRecord[]; total: number }> {
    return call(this.client, mainApi.suppliers.search, { query });
  }
}
