import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { OpenScreen } from '#/stores/navigation/OpenScreen';
import { useStores } from '#/stores/StoreContext';

/** Closes the calling screen once `isOver` is true, even if another screen is on top of it. */
export function useCloseOnce(isOver: boolean) {
  const { navigationStore } = useStores();
  const { key } = useRoute();
  useEffect(() => {
    if (isOver) new OpenScreen(navigationStore, key).close();
  }, [isOver, key, navigationStore]);
}
