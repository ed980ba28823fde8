import { useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { ConfirmationFrame, type Particulars } from '#/screens/confirmations/ConfirmationFrame';
import type { AwaitedConfirmation } from '#/stores/confirmations/AwaitedConfirmation';
import { useStores } from '#/stores/StoreContext';

/** Gives a screen what it needs to have the user decide on one kind of item. */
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
      // All other ways are not the user's: then it comes back.
      if (action.type === 'GO_BACK' || action.type === 'POP') frame.close();
    });
    return () => {
      stopListening();
      frame.dispose();
    };
  }, [frame, key, navigation]);
  return frame;
}
