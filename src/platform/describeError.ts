import { isAxiosError } from 'axios';

export interface ErrorDescription {
  name: string;
  message: string;
  stack?: string;
  status?: number;
  method?: string;
  path?: string;
  /** The error message from the response body. */
  reason?: string;
  cause?: ErrorDescription;
}

/** How many levels of nested causes are reported. Deeper ones add nothing useful. */
const MAX_DEPTH = 5;

/**
 * Extracts the parts of an error that are safe to report. An HTTP error carries its whole request,
 * including tokens, passwords and codes, so this uses an allowlist of fields.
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
