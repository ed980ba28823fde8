import type { UsAddressSuggestion } from '#/contracts/records/addresses';
import { endpoint } from '#/services/endpoint';

export const usAddressApi = {
  /** Query: `search`, `key`. */
  lookup: endpoint<{ suggestions: UsAddressSuggestion[] }>('GET', '/lookup'),
};
