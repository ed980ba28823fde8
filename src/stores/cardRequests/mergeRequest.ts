import { action, observable, type ObservableMap } from 'mobx';

import type { CardRequestRecord } from '#/contracts/records/requests';

/** Merges the request into its cached observable, which all screens share, and returns that. */
export const mergeRequest = action(
  (cache: ObservableMap<string, CardRequestRecord>, key: string, request: CardRequestRecord) => {
    const cached = cache.get(key) ?? observable(request);
    cache.set(key, Object.assign(cached, request));
    return cached;
  },
);
