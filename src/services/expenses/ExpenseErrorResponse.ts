import { ServiceError } from '#/services/http/errors';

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
