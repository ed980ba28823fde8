import { useNavigation, usePreventRemove } from '@react-navigation/native';

import type { DocumentQueue } from './DocumentQueue';

/** Whichever way the screen is left: what was captured on it isn't lost without a question. */
export function useLeavingQuestion(queue: DocumentQueue) {
  const navigation = useNavigation();
  usePreventRemove(queue.hasUnsaved, async ({ data }) => {
    if (await queue.confirmLeaving()) navigation.dispatch(data.action);
  });
}
