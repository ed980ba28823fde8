import { action, observable, type ObservableMap } from 'mobx';

import type { CardRequestRecord } from '#/contracts/records/requests';

/** Updates the one object that everyone who shows the request holds, and returns it. */
export const mergeRequest = action(
  (cache: ObservableMap<string, CardRequestRecord>, key: string, request: CardRequestRecord) => {
    const cached = cache.get(key) ?? observable(request);
    cache.set(key, Object.assign(cached, request));
    return cached;
  },
);
