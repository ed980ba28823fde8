import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { useStores } from '#/stores/StoreContext';

import { PurchaseOrderRequestStore } from './PurchaseOrderRequestStore';
import { PurchaseOrderRequestView } from './PurchaseOrderRequestView';

export function PurchaseOrderRequestDetails({ userMessageId }: { userMessageId: string }) {
  const stores = useStores();
  const { t } = useTranslation();
  const screenStore = useMemo(
    () => new PurchaseOrderRequestStore(userMessageId, stores, t),
    [userMessageId, stores, t],
  );
  return <PurchaseOrderRequestView screenStore={screenStore} />;
}
