import { isCancel } from 'axios';

import { reportError } from '#/platform/crashReporting';
import { ServiceError, statusOf } from '#/services/http/errors';

/** Finds what an earlier attempt has brought about; absent when it did nothing. */
type Look<Outcome> = () => Promise<Outcome | undefined>;

/**
 * For what must not happen twice. The platform may do what it was asked although its answer gets
 * lost: then its records tell, at once or, as long as they can't be read, before the next attempt.
 */
export class OneTimeCalls<Outcome> {
  private readonly inDoubt = new Map<string, Look<Outcome>>();

  /** Calls with the same key are attempts at the same thing. */
  async send(key: string, step: () => Promise<Outcome>, look: Look<Outcome>): Promise<Outcome> {
    const earlier = await this.inDoubt.get(key)?.();
    if (earlier !== undefined) return this.settle(key, earlier);
    try {
      return this.settle(key, await step());
    } catch (error) {
      // A refusal may mean that an earlier attempt has done it.
      if (!mayHaveGotThrough(error) && !this.inDoubt.has(key)) throw error;
      const outcome = await this.lookFor(key, look);
      if (outcome === undefined) throw error;
      return this.settle(key, outcome);
    }
  }

  forget() {
    this.inDoubt.clear();
  }

  /** The first attempt knows best what was there before. */
  private async lookFor(key: string, latest: Look<Outcome>) {
    const look = this.inDoubt.get(key) ?? latest;
    this.inDoubt.set(key, look);
    try {
      return await look();
    } catch (error) {
      reportError(error);
      return undefined;
    }
  }

  private settle(key: string, outcome: Outcome) {
    this.inDoubt.delete(key);
    return outcome;
  }
}

/** Only a refusal says that nothing was done. */
export function mayHaveGotThrough(error: unknown): boolean {
  if (isCancel(error) || error instanceof ServiceError) return false;
  const status = statusOf(error);
  return status === undefined || status >= 500;
}

/** The phone's clock and the platform's may differ by this much. */
const CLOCK_TOLERANCE_MS = 5 * 60_000;

/** Whether a record may have been made by what was sent at this time. */
export const isMadeSince = (sentAt: number, { createdAt }: { createdAt: string }) =>
  Date.parse(createdAt) > sentAt - CLOCK_TOLERANCE_MS;
