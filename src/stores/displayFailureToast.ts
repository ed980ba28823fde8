import { isCancel } from 'axios';

import i18n from '#/i18n/i18n';
import { reportError } from '#/platform/crashReporting';
import { showToast } from '#/platform/toast';
import { refusalOf } from '#/services/expenses/ExpenseErrorResponse';

/** For what the user has asked for. What a sign-out has ended is no matter of whoever comes next. */
export function displayFailureToast(error: unknown) {
  const text1 = textOfFailure(error);
  if (!isCancel(error)) showToast({ type: 'error', text1, position: 'top', visibilityTime: 3000 });
}

/** The platform's own words, where it has any for the user. */
export function textOfFailure(error: unknown): string {
  reportError(error);
  return refusalOf(error) ?? i18n.t('common:somethingWentWrongTryAgainLater');
}
