import { createContext, useContext } from 'react';

import type { AuthStore } from '#/stores/auth/AuthStore';

/** Provides the sign-in store. The value is undefined once the user is signed in. */
export const AuthStoreContext = createContext<AuthStore | undefined>(undefined);

/** For screens that are only shown during a sign-in. */
export function useAuthStore(): AuthStore {
  const authStore = useContext(AuthStoreContext);
  if (!authStore) throw new Error('The sign-in store is only there below the authentication gate');
  return authStore;
}
