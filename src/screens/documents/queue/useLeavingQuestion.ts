import { useNavigation, usePreventRemove } from '@react-navigation/native';

import { closesOnlyPart } from '#/platform/backButton';

import type { DocumentQueue } from './DocumentQueue';

/** Asks for confirmation before any navigation that would discard captured documents. */
export function useLeavingQuestion(queue: DocumentQueue) {
  const navigation = useNavigation();
  usePreventRemove(queue.hasUnsaved, async ({ data }) => {
    if (closesOnlyPart(data.action)) return;
    if (await queue.confirmLeaving()) navigation.dispatch(data.action);
  });
}
