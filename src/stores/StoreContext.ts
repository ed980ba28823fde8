import { createContext, useContext } from 'react';

import type { RootStore } from '#/app/RootStore';

/** Provides the app's stores, which are all replaced together when the app is reconfigured. */
export const StoreContext = createContext<RootStore | undefined>(undefined);

export function useStores(): RootStore {
  const stores = useContext(StoreContext);
  if (!stores) throw new Error('Stores are only there below StoreContext.Provider');
  return stores;
}
