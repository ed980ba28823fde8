// Only phones send crash reports. The browser build is for demos, and logs errors to the console.
import type { CrashReportUser, ReportContexts } from './crashReporting';
import { describeError } from './describeError';

export function startCrashReporting() {}

export function reportError(error: unknown, contexts?: ReportContexts) {
  // eslint-disable-next-line no-console -- in a browser this is where a developer looks
  console.warn('Reported', describeError(error), ...(contexts ? [contexts] : []));
}

export function setCrashReportUser(_user: CrashReportUser | undefined) {}

export function setCrashReportContext(
  _name: string,
  _context: Record<string, string | undefined>,
) {}
