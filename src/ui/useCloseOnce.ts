import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { OpenScreen } from '#/stores/navigation/OpenScreen';
import { useStores } from '#/stores/StoreContext';

/** Closes the screen that asks, also from below another one: what it was about has been dealt with. */
export function useCloseOnce(isOver: boolean) {
  const { navigationStore } = useStores();
  const { key } = useRoute();
  useEffect(() => {
    if (isOver) new OpenScreen(navigationStore, key).close();
  }, [isOver, key, navigationStore]);
}
