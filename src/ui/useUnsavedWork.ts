import { useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useStores } from '#/stores/StoreContext';

/**
 * For screens on which something can be begun: while it would be lost with the screen, only its user
 * closes it. Whatever a message leads to meanwhile, the screen goes on in its own account.
 */
export function useUnsavedWork(isUnsaved = true, accountId?: string) {
  const { accountStore, navigationStore } = useStores();
  const { key } = useRoute();
  const [firstAccountId] = useState(accountStore.account?.id);
  const ownAccountId = accountId ?? firstAccountId;
  useEffect(
    () => (isUnsaved ? navigationStore.keepOpen(key) : undefined),
    [isUnsaved, key, navigationStore],
  );
  useEffect(() => {
    if (!ownAccountId) return undefined;
    const stop = navigationStore.belongTo(ownAccountId, key);
    // A screen that loads late opens before it belongs to an account.
    accountStore.keep(navigationStore.accountInFront);
    return stop;
  }, [accountStore, key, navigationStore, ownAccountId]);
}
