import { isCancel } from 'axios';

import i18n from '#/i18n/i18n';
import { reportError } from '#/platform/crashReporting';
import { showToast } from '#/platform/toast';

export const displaySuccessToast = (text: string) =>
  showToast({ type: 'basic', text1: text, position: 'top', visibilityTime: 3000 });

export const displayErrorToast = (text: string) =>
  showToast({ type: 'error', text1: text, position: 'top', visibilityTime: 3000 });

/** For what the user has asked for. What a sign-out has ended is no matter of whoever comes next. */
export function displayFailureToast(error: unknown) {
  reportError(error);
  if (!isCancel(error)) displayErrorToast(i18n.t('common:somethingWentWrongTryAgainLater'));
}
