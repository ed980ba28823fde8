import type { TFunction } from 'i18next';

import { reportError } from '#/platform/crashReporting';
import { ServiceError } from '#/services/http/errors';

/** Returns the server's reason if it gave one, and a generic error text otherwise. */
export const textOfFailure = (t: TFunction) => (error: unknown) => {
  if (error instanceof ServiceError) return error.message;
  reportError(error);
  return t('cards:fundRequests.error');
};
