import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { useStores } from '#/stores/StoreContext';

import { ExpenseRequestsStore } from './ExpenseRequestsStore';
import { ExpenseRequestView } from './ExpenseRequestView';

export function ExpenseRequestDetails({ userMessageId }: { userMessageId: string }) {
  const stores = useStores();
  const { t } = useTranslation();
  const screenStore = useMemo(
    () => new ExpenseRequestsStore(userMessageId, stores, t),
    [userMessageId, stores, t],
  );
  return <ExpenseRequestView screenStore={screenStore} />;
}
