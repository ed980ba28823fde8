import { reportError } from '#/platform/crashReporting';
import { ServiceError, statusOf } from '#/services/http/errors';

export class ExpenseErrorResponse extends ServiceError {
  override readonly name: string;

  constructor({ name, message, cause }: { name: string; message: string; cause: unknown }) {
    super(message, { cause });
    this.name = name;
  }
}

/** The platform's words to the user about what it refused, if there are any. */
export function refusalOf(error: unknown): string | undefined {
  const isExplained = error instanceof ServiceError && !(error instanceof ExpenseErrorResponse);
  return isExplained ? error.message : undefined;
}

/** What the platform finds wrong with an expense is no failure of the app. */
export function reportUnlessRefused(error: unknown) {
  const cause = error instanceof Error ? (error.cause ?? error) : error;
  if (statusOf(cause) !== 400) reportError(error);
}
