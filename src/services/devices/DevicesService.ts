import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

/** Tells the platform where this user's push messages go. */
export class DevicesService {
  constructor(private readonly client: ApiClient) {}

  persistToken(token: string): Promise<void> {
    return call(this.client, mainApi.devices.persistToken, { body: { token } });
  }

  removeToken(token: string): Promise<void> {
    return call(this.client, mainApi.devices.removeToken, { body: { token } });
  }
}
