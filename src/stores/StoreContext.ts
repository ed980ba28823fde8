import { createContext, useContext } from 'react';

import type { RootStore } from '#/app/RootStore';

/** The stores of the running app; replaced as a whole when the app is configured anew. */
export const StoreContext = createContext<RootStore | undefined>(undefined);

export function useStores(): RootStore {
  const stores = useContext(StoreContext);
  if (!stores) throw new Error('Stores are only there below StoreContext.Provider');
  return stores;
}
