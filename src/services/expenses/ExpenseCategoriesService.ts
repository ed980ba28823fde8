import type { ExpenseCategoryNode } from '#/contracts/records/expenses';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class ExpenseCategoriesService {
  constructor(private readonly client: ApiClient) {}

  get(): Promise<ExpenseCategoryNode[]> {
    return call(this.client, mainApi.expenses.categories);
  }
}
