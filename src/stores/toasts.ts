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

/** For what the user has asked for. What a sign-out has ended is no matter of whoever comes next. */
export function displayFailureToast(error: unknown) {
  const text = textOfFailure(error);
  if (!isCancel(error)) displayErrorToast(text);
}

/** For a press without a form that could say why it failed. */
export async function tryOrTell(step: () => Promise<unknown>) {
  submissions.next();
  await step().catch(displayFailureToast);
}

/** Tells the user that a change to an expense didn't get through. */
export const showUpdateError = () =>
  showToast({ type: 'error', text1: i18n.t('expenses:updateError'), bottomOffset: 100 });

/** The platform's own words, where it has any for the user. */
export function textOfFailure(error: unknown): string {
  reportError(error);
  return refusalOf(error) ?? i18n.t('common:somethingWentWrongTryAgainLater');
}
