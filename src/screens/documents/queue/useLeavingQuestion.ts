import { useNavigation, usePreventRemove } from '@react-navigation/native';

import type { DocumentQueue } from './DocumentQueue';

/** Asks for confirmation before any navigation that would discard captured documents. */
export function useLeavingQuestion(queue: DocumentQueue) {
  const navigation = useNavigation();
  usePreventRemove(queue.hasUnsaved, async ({ data }) => {
    if (await queue.confirmLeaving()) navigation.dispatch(data.action);
  });
}
