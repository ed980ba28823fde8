import type { NavigationStore } from '#/stores/navigation/NavigationStore';

/** Holds the place of the store for files shared into the app, which is not built yet. */
export class SharedFilesStore {
  constructor(_navigationStore: NavigationStore) {}

  clearState() {}
}
