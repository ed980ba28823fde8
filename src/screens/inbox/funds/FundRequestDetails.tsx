import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import { useStores } from '#/stores/StoreContext';

import { FundRequestsStore } from './FundRequestsStore';
import { FundRequestView } from './FundRequestView';

export function FundRequestDetails({ userMessageId }: { userMessageId: string }) {
  const stores = useStores();
  const { t } = useTranslation();
  const screenStore = useMemo(
    () => new FundRequestsStore(userMessageId, stores, t),
    [userMessageId, stores, t],
  );
  return <FundRequestView screenStore={screenStore} />;
}
