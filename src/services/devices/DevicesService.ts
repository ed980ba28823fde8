import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

/** Registers and unregisters this device's push token with the server. */
export class DevicesService {
  constructor(private readonly client: ApiClient) {}

  persistToken(token: string): Promise<void> {
    return call(this.client, mainApi.devices.persistToken, { body: { token } });
  }

  removeToken(token: string): Promise<void> {
    return call(this.client, mainApi.devices.removeToken, { body: { token } });
  }
}
