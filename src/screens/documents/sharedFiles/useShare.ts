import { useNavigationState, useRoute } from '@react-navigation/native';

import { screensAround } from '#/stores/navigation/stack';
import type { Share } from '#/stores/sharedFiles/Share';
import { useStores } from '#/stores/StoreContext';

/** The share that this screen was opened for, if any. Other shares may be open above or below it. */
export function useShare(): Share | undefined {
  const { sharedFilesStore } = useStores();
  const { key } = useRoute();
  const shareKey = useNavigationState(
    ({ routes }) => screensAround(routes, key).task.find(({ name }) => name === 'SharedFiles')?.key,
  );
  return shareKey ? sharedFilesStore.shareOf(shareKey) : undefined;
}
