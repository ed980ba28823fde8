import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { useStores } from '#/stores/StoreContext';

/** Closes the form that asks, also from below another screen: else it could be sent a second time. */
export function useCloseOnceSent(isSent: boolean) {
  const { navigationStore } = useStores();
  const { key } = useRoute();
  useEffect(() => {
    if (isSent) navigationStore.closeScreen(key);
  }, [isSent, key, navigationStore]);
}
