import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound } from '#/services/http/errors';
import { mainApi } from '#/services/paths';

const api = mainApi.cloudDocuments;

/** Small notes that follow a user from phone to phone: never worth ending a session for. */
export class CloudDocumentsService {
  constructor(private readonly client: ApiClient) {}

  get<Fields extends object>(
    collection: string,
    documentId: string,
  ): Promise<Partial<Fields> | undefined> {
    const params = { collection, documentId };
    return absentWhenNotFound(
      () => call(this.client, api.get, { params, keepsSession: true }) as Promise<Partial<Fields>>,
    );
  }

  /** Creates the document where there's none; fields that aren't named stay. */
  merge(collection: string, documentId: string, fields: object): Promise<void> {
    return call(this.client, api.merge, {
      params: { collection, documentId },
      body: fields,
      keepsSession: true,
    });
  }
}
