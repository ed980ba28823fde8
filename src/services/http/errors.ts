import { isAxiosError } from 'axios';

export enum StatusCodes {
  InternalServerError = '500',
}

/** An error whose message can be shown to the user, such as the server's reason for a refusal. */
export class ServiceError extends Error {}

export class KnownError extends Error {
  override readonly name: string = 'KnownError';

  constructor(
    message: string,
    readonly innerError?: unknown,
  ) {
    super(message);
  }
}

export class BalancePaymentCreateError extends ServiceError {
  override readonly name = 'BalancePaymentCreateError';

  constructor(
    readonly errorCode: string,
    readonly innerError?: unknown,
  ) {
    super(`User bank account create failed with error: ${errorCode}`);
  }
}

export class PerDiemStopsEnteredError extends KnownError {
  override readonly name = 'PerDiemStopsEnteredError';

  constructor(
    readonly errorCode: string,
    innerError?: unknown,
  ) {
    super(`Getting per diem days for selected stops failed with error: ${errorCode}`, innerError);
  }
}

/** The request never left the phone, so it had no effect. */
export class NotSent extends Error {
  override readonly name = 'NotSent';
}

export class UploadError extends Error {
  override readonly name = 'UploadError';

  constructor(
    readonly status: number,
    readonly body: string,
  ) {
    super(`Upload failed with status ${status}`);
  }
}

export function statusOf(error: unknown): number | undefined {
  if (error instanceof UploadError) return error.status;
  return isAxiosError(error) ? error.response?.status : undefined;
}

/** A refusal (400 or 403) with a message becomes a `ServiceError` with that message. */
export async function withServiceErrors<T>(call: () => Promise<T>): Promise<T> {
  try {
    return await call();
  } catch (error) {
    const status = statusOf(error);
    if ((status === 400 || status === 403) && isAxiosError<{ message?: unknown }>(error)) {
      const message = error.response?.data?.message;
      if (typeof message === 'string' && message) throw new ServiceError(message);
    }
    throw error;
  }
}

/** Resolves to undefined on a 404 instead of throwing. */
export async function absentWhenNotFound<T>(call: () => Promise<T>): Promise<T | undefined> {
  try {
    return await call();
  } catch (error) {
    if (statusOf(error) === 404) return undefined;
    throw error;
  }
}

/** Resolves to an empty list on any failure. Use it for lookups that the user can do without. */
export async function emptyWhenFailed<T>(call: () => Promise<T[]>): Promise<T[]> {
  try {
    return await call();
  } catch {
    return [];
  }
}
