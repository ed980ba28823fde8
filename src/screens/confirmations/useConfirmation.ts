import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { ConfirmationFrame, type Particulars } from '#/screens/confirmations/ConfirmationFrame';
import type { AwaitedConfirmation } from '#/stores/confirmations/AwaitedConfirmation';
import { useStores } from '#/stores/StoreContext';

/** Creates a screen's `ConfirmationFrame` and keeps it open while the screen is mounted. */
export function useConfirmation<Item extends { expiresAt: string }>(
  confirmation: AwaitedConfirmation<Item>,
  particulars?: Particulars<Item>,
): ConfirmationFrame<Item> {
  const stores = useStores();
  const navigation = useNavigation();
  const { key } = useRoute();
  const [frame] = useState(() => new ConfirmationFrame(stores, confirmation, particulars));
  useEffect(() => {
    frame.open(key);
    const stopListening = navigation.addListener('beforeRemove', ({ data: { action } }) => {
      // Only going back dismisses the item. If the app removes the screen, the item is shown again.
      if (action.type === 'GO_BACK' || action.type === 'POP') frame.close();
    });
    return () => {
      stopListening();
      frame.dispose();
    };
  }, [frame, key, navigation]);
  return frame;
}
