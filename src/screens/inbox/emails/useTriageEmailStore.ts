import { useMemo } from 'react';

import type { Account } from '#/contracts/records/accounts';
import { useStores } from '#/stores/StoreContext';

import { TriageEmailStore } from './TriageEmailStore';

export function useTriageEmailStore(messageId: string, selectedAccount?: Account) {
  const stores = useStores();
  return useMemo(
    () => new TriageEmailStore(messageId, stores, selectedAccount),
    [messageId, stores, selectedAccount],
  );
}
