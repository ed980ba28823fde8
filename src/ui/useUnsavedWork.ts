import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { useStores } from '#/stores/StoreContext';

/** While something would be lost with the screen that asks, only its user closes it. */
export function useUnsavedWork(isUnsaved = true) {
  const { navigationStore } = useStores();
  const { key } = useRoute();
  useEffect(
    () => (isUnsaved ? navigationStore.keepOpen(key) : undefined),
    [isUnsaved, key, navigationStore],
  );
}
