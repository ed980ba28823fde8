import type { ConfigStore } from '#/stores/config/ConfigStore';

/** Holds the place of the store for places and time zones, which is not built yet. */
export class GoogleApiStore {
  constructor(_configStore: ConfigStore) {}
}
