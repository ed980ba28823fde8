import * as Sentry from '@sentry/react-native';
import { isCancel } from 'axios';

import { CONFIG } from '#/config';

import { describeError } from './describeError';

export interface CrashReportUser {
  id: string;
  email?: string;
}

const isOn = Boolean(CONFIG.SENTRY.DSN);

/** The only road to the crash reporter. Without a DSN nothing is ever sent. */
export function startCrashReporting() {
  if (!isOn) return;
  Sentry.init({
    dsn: CONFIG.SENTRY.DSN,
    environment: CONFIG.SENTRY.ENVIRONMENT,
    enableAutoSessionTracking: true,
    normalizeDepth: 5,
    sendDefaultPii: false,
    // Breadcrumbs and requests hold addresses with codes and ids in them. The phone's half of the
    // reporter keeps its own, and adds them to each event.
    maxBreadcrumbs: 0,
    beforeSend: ({ request: _, breadcrumbs: _trail, ...event }, { originalException }) => ({
      ...event,
      extra: { error: describeError(originalException) },
    }),
  });
}

/** Ids and states that a report is about, by name; nothing that people wrote. */
export type ReportContexts = Record<string, Record<string, string | undefined>>;

/** A call that ended with its session is no failure. */
export function reportError(error: unknown, contexts?: ReportContexts) {
  if (isOn && !isCancel(error)) Sentry.captureException(error, { contexts });
}

export function setCrashReportUser(user: CrashReportUser | undefined) {
  if (isOn) Sentry.setUser(user ?? null);
}

/** What the next failures are about: ids and states, nothing that people wrote. */
export function setCrashReportContext(name: string, context: Record<string, string | undefined>) {
  if (isOn) Sentry.setContext(name, context);
}
