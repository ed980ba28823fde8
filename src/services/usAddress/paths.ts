import type { UsAddressSuggestion } from '#/contracts/records/addresses';
import { endpoint } from '#/services/endpoint';

/** The US address service. */
export const usAddressApi = {
  /** Query: `search`, `key`. */
  lookup: endpoint<{ suggestions: UsAddressSuggestion[] }>('GET', '/lookup'),
};
