import { useEffect } from 'react';

import { TriageEmailView } from './TriageEmailView';
import { useTriageEmailStore } from './useTriageEmailStore';

export function TriageEmailDetails({ userMessageId }: { userMessageId: string }) {
  const screenStore = useTriageEmailStore(userMessageId);
  useEffect(() => screenStore.open(), [screenStore]);
  return <TriageEmailView screenStore={screenStore} />;
}
