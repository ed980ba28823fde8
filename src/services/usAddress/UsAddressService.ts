import axios from '#/services/http/axios';
import { getQueryFilter } from '#/common/urls';
import { CONFIG } from '#/config';
import type { UsAddressSuggestion } from '#/contracts/records/addresses';
import { refererHeader } from '#/platform/refererHeader';
import { call } from '#/services/call';
import { usAddressApi } from '#/services/usAddress/paths';

/** Autocompletes US addresses. The user's token is never sent to this service. */
export class UsAddressService {
  private readonly client = axios.create({ baseURL: CONFIG.US_ADDRESS.API_URL });

  /** False in builds without an API key. */
  readonly isAvailable = Boolean(CONFIG.US_ADDRESS.API_KEY);

  async getAddresses(search: string): Promise<UsAddressSuggestion[]> {
    const { API_KEY: key, REFERER } = CONFIG.US_ADDRESS;
    const { suggestions } = await call(this.client, usAddressApi.lookup, {
      query: getQueryFilter({ search, key }).slice(1),
      headers: refererHeader(REFERER),
    });
    return suggestions;
  }
}
