import type { TFunction } from 'i18next';

import { reportError } from '#/platform/crashReporting';
import { ServiceError } from '#/services/http/errors';

/** The platform's own reason where it gave one. */
export const textOfFailure = (t: TFunction) => (error: unknown) => {
  if (error instanceof ServiceError) return error.message;
  reportError(error);
  return t('cards:fundRequests.error');
};
