import { isAxiosError } from 'axios';

export interface ErrorDescription {
  name: string;
  message: string;
  stack?: string;
  status?: number;
  method?: string;
  path?: string;
  /** The platform's own words about the refusal. */
  reason?: string;
  cause?: ErrorDescription;
}

/** Causes further down say nothing new. */
const MAX_DEPTH = 5;

/**
 * What may leave the phone about a failure. An HTTP error carries its whole request: bearer tokens,
 * passwords and codes among it. So this names what is safe instead of removing what isn't.
 */
export function describeError(error: unknown, depth = 1): ErrorDescription {
  if (!(error instanceof Error)) return { name: 'NonError', message: textOf(error) };
  const { name, message, stack } = error;
  const cause = 'innerError' in error ? error.innerError : error.cause;
  return {
    name,
    message,
    stack,
    ...(isAxiosError<{ message?: unknown }>(error) && {
      status: error.response?.status,
      method: error.config?.method,
      path: error.config?.url?.replace(/[?#].*$/, ''),
      reason: textOf(error.response?.data?.message) || undefined,
    }),
    ...(cause != null && depth < MAX_DEPTH && { cause: describeError(cause, depth + 1) }),
  };
}

function textOf(value: unknown) {
  return typeof value === 'string' ? value : '';
}
