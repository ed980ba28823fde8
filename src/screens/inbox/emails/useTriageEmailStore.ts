import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';

import type { Account } from '#/contracts/records/accounts';
import { reportError } from '#/platform/crashReporting';
import { useStores } from '#/stores/StoreContext';
import { displayErrorToast } from '#/ui/requests/toasts';

import { TriageEmailStore } from './TriageEmailStore';

export function useTriageEmailStore(messageId: string, selectedAccount?: Account) {
  const stores = useStores();
  const { t } = useTranslation();
  return useMemo(() => {
    const showFailure = (error: unknown) => {
      reportError(error);
      displayErrorToast(t('common:somethingWentWrongTryAgainLater'));
    };
    return new TriageEmailStore(messageId, stores, showFailure, selectedAccount);
  }, [messageId, stores, t, selectedAccount]);
}
