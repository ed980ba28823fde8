import { reportError } from '#/platform/crashReporting';
import { ServiceError, statusOf } from '#/services/http/errors';

export class ExpenseErrorResponse extends ServiceError {
  override readonly name: string;

  constructor({ name, message, cause }: { name: string; message: string; cause: unknown }) {
    super(message, { cause });
    this.name = name;
  }
}

/** Returns the error's user-facing message, such as the server's reason for a refusal, if any. */
export function refusalOf(error: unknown): string | undefined {
  const isExplained = error instanceof ServiceError && !(error instanceof ExpenseErrorResponse);
  return isExplained ? error.message : undefined;
}

/** Reports the error unless it is a 400: the server's validation errors aren't bugs in the app. */
export function reportUnlessRefused(error: unknown) {
  const cause = error instanceof Error ? (error.cause ?? error) : error;
  if (statusOf(cause) !== 400) reportError(error);
}
