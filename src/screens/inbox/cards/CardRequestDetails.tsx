import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { useStores } from '#/stores/StoreContext';

import { CardRequestsStore } from './CardRequestsStore';
import { CardRequestView } from './CardRequestView';

export function CardRequestDetails({ userMessageId }: { userMessageId: string }) {
  const stores = useStores();
  const { t } = useTranslation();
  const screenStore = useMemo(
    () => new CardRequestsStore(userMessageId, stores, t),
    [userMessageId, stores, t],
  );
  return <CardRequestView screenStore={screenStore} />;
}
