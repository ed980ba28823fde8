import { useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { useStores } from '#/stores/StoreContext';

/**
 * Protects a screen with unsaved work: while `isUnsaved`, automatic navigation (such as from a push
 * notification) won't close it. It also ties the screen to its account, so the screen continues
 * there even if a notification switches accounts in the meantime.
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
    // A lazily loaded screen mounts after the navigation state has changed, so pin its account now.
    accountStore.keep(navigationStore.accountInFront);
    return stop;
  }, [accountStore, key, navigationStore, ownAccountId]);
}
