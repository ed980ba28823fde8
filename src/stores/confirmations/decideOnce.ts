import { isCancel } from 'axios';

import i18n from '#/i18n/i18n';
import { ServiceError } from '#/services/http/errors';
import { sendOnce, type Attempt } from '#/services/http/sendOnce';
import type { Choice } from '#/stores/confirmations/ConfirmationKind';

/** Decided before or elsewhere, or expired: nobody can tell which, so it's no success. */
export class NoLongerWaiting extends ServiceError {
  override readonly name = 'NoLongerWaiting';

  constructor(cause: unknown) {
    super(i18n.t('payments:noLongerWaiting'), { cause });
  }
}

interface Decision {
  subject: string;
  choice: Choice;
  send: (attempt: Attempt) => Promise<void>;
  isWaiting: () => Promise<boolean>;
}

/** A failure tells whether anything is left to decide, as far as the platform knows. */
export async function decideOnce({ subject, choice, send, isWaiting }: Decision): Promise<void> {
  try {
    await sendOnce.do({
      subject: `decision ${subject}`,
      content: choice,
      isDecision: true,
      before: () => undefined,
      send,
      // What no longer waits may have been decided by others.
      trace: () => 'unclear',
    });
  } catch (failure) {
    throw isCancel(failure) ? failure : await whyUndecided(failure, isWaiting);
  }
}

/** Why a decision that failed hasn't been made. */
export async function whyUndecided(
  failure: unknown,
  isWaiting: Decision['isWaiting'],
): Promise<unknown> {
  try {
    return (await isWaiting())
      ? new Error('It is still undecided', { cause: failure })
      : new NoLongerWaiting(failure);
  } catch (error) {
    return isCancel(error) ? error : failure;
  }
}
