import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound } from '#/services/http/errors';
import { mainApi } from '#/services/paths';

const api = mainApi.cloudDocuments;

/** Stores small per-user documents on the server. A 401 here doesn't sign the user out. */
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

  /** Creates the document if it doesn't exist. Fields that aren't passed keep their values. */
  merge(collection: string, documentId: string, fields: object): Promise<void> {
    return call(this.client, api.merge, {
      params: { collection, documentId },
      body: fields,
      keepsSession: true,
    });
  }
}
