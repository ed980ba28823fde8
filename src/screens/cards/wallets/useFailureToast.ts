import { useTranslation } from 'react-i18next';

import { reportError } from '#/platform/crashReporting';
import { displayErrorToast } from '#/ui/requests/toasts';

/** Runs what a wallet may refuse, and tells the user when it does. */
export function useFailureToast() {
  const { t } = useTranslation();
  return async (run: () => Promise<void> | void) => {
    try {
      await run();
    } catch (error) {
      reportError(error);
      displayErrorToast(t('common:somethingWentWrongTryAgainLater'));
    }
  };
}
