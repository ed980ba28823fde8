import type { ExpenseFieldConfig } from '#/contracts/records/expenses';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class ExpenseFieldsService {
  constructor(private readonly client: ApiClient) {}

  getFields(): Promise<ExpenseFieldConfig[]> {
    return call(this.client, mainApi.expenses.fields);
  }
}
