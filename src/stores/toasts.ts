import { isCancel } from 'axios';

import { submissions } from '#/common/Submission';
import i18n from '#/i18n/i18n';
import { reportError } from '#/platform/crashReporting';
import { showToast } from '#/platform/toast';
import { refusalOf } from '#/services/expenses/ExpenseErrorResponse';

export const displaySuccessToast = (text: string) =>
  showToast({ type: 'basic', text1: text, position: 'top', visibilityTime: 3000 });

export const displayErrorToast = (text: string) =>
  showToast({ type: 'error', text1: text, position: 'top', visibilityTime: 3000 });

/** Shows a failed user action as a toast, unless it was cancelled, for example by a sign-out. */
export function displayFailureToast(error: unknown): string {
  const text = textOfFailure(error);
  if (!isCancel(error)) displayErrorToast(text);
  return text;
}

/** Runs an action that has no form to show its error, and shows a toast if it fails. */
export async function tryOrTell(step: () => Promise<unknown>) {
  submissions.next();
  await step().catch(displayFailureToast);
}

/** Tells the user that a change to an expense didn't get through. */
export const showUpdateError = () =>
  showToast({ type: 'error', text1: i18n.t('expenses:updateError'), bottomOffset: 100 });

/** Reports the error, and returns its user-facing message or else a generic one. */
export function textOfFailure(error: unknown): string {
  reportError(error);
  return refusalOf(error) ?? i18n.t('common:somethingWentWrongTryAgainLater');
}
