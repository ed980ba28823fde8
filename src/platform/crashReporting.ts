import * as Sentry from '@sentry/react-native';
import { isCancel } from 'axios';

import { CONFIG } from '#/config';

import { describeError } from './describeError';

export interface CrashReportUser {
  id: string;
  email?: string;
}

const isOn = Boolean(CONFIG.SENTRY.DSN);

/** Initialises Sentry, which only this module may call. Without a DSN, nothing is ever sent. */
export function startCrashReporting() {
  if (!isOn) return;
  Sentry.init({
    dsn: CONFIG.SENTRY.DSN,
    environment: CONFIG.SENTRY.ENVIRONMENT,
    enableAutoSessionTracking: true,
    normalizeDepth: 5,
    sendDefaultPii: false,
    // Breadcrumbs and request data contain URLs with codes and ids. The native SDK keeps its own
    // breadcrumbs and adds them to each event, so they must be disabled here as well.
    maxBreadcrumbs: 0,
    beforeSend: ({ request: _, breadcrumbs: _trail, ...event }, { originalException }) => ({
      ...event,
      extra: { error: describeError(originalException) },
    }),
  });
}

/** Named groups of ids and states to attach to a report. Never include user-entered text. */
export type ReportContexts = Record<string, Record<string, string | undefined>>;

/** Reports an error, unless it is only a request that was cancelled because the session ended. */
export function reportError(error: unknown, contexts?: ReportContexts) {
  if (isOn && !isCancel(error)) Sentry.captureException(error, { contexts });
}

export function setCrashReportUser(user: CrashReportUser | undefined) {
  if (isOn) Sentry.setUser(user ?? null);
}

/** Attaches ids and states to later reports. Never include user-entered text. */
export function setCrashReportContext(name: string, context: Record<string, string | undefined>) {
  if (isOn) Sentry.setContext(name, context);
}
