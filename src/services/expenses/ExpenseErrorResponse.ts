import { ServiceError } from '#/services/http/errors';

export class ExpenseErrorResponse extends ServiceError {
  override readonly name: string;

  constructor({ name, message, cause }: { name: string; message: string; cause: unknown }) {
    super(message, { cause });
    this.name = name;
  }
}
