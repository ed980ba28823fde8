import { isCancel } from 'axios';

import i18n from '#/i18n/i18n';
import { reportError } from '#/platform/crashReporting';
import { showToast } from '#/platform/toast';

/** For what the user has asked for. What a sign-out has ended is no matter of whoever comes next. */
export function displayFailureToast(error: unknown) {
  reportError(error);
  if (isCancel(error)) return;
  const text1 = i18n.t('common:somethingWentWrongTryAgainLater');
  showToast({ type: 'error', text1, position: 'top', visibilityTime: 3000 });
}
