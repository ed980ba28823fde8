import type { CustomFieldRecord } from '#/contracts/records/customFields';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound } from '#/services/http/errors';
import { mainApi } from '#/services/paths';

export class CustomFieldsService {
  constructor(private readonly client: ApiClient) {}

  getAll(query: { includeValues: boolean }): Promise<CustomFieldRecord[]> {
    return call(this.client, mainApi.customFields.list, { query });
  }

  getById(
    fieldId: string,
    query: { includeValues: boolean },
  ): Promise<CustomFieldRecord | undefined> {
    return absentWhenNotFound(() =>
      call(this.client, mainApi.customFields.get, { params: { fieldId }, query }),
    );
  }

  createValue(fieldId: string, { label }: { label: string }): Promise<void> {
    return call(this.client, mainApi.customFields.createValue, {
      params: { fieldId },
      body: { label },
    });
  }
}
