import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { cardsApi } from '#/services/paths';

const api = cardsApi.securityCode;

export class SecurityService {
  constructor(private readonly client: ApiClient) {}

  async hasSecurityCode(): Promise<boolean> {
    const { hasSecurityCode } = await call(this.client, api.exists);
    return hasSecurityCode;
  }

  /** Changing the code requires the current one, or the temporary one that a reset has sent. */
  setSecurityCode(code: string, currentCode?: string, isTemporary?: boolean): Promise<void> {
    return call(this.client, api.set, { body: { code, currentCode, isTemporary } });
  }

  async verifySecurityCode(code: string, isTemporary?: boolean): Promise<boolean> {
    const { isValid } = await call(this.client, api.verify, { body: { code, isTemporary } });
    return isValid;
  }

  resetSecurityCode(): Promise<void> {
    return call(this.client, api.reset);
  }
}
