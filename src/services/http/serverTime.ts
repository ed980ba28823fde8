/** The server's time minus the phone's steady clock, both in milliseconds. */
let difference: number | undefined;

/**
 * Reads the server's time from the `Date` header of a response. It can only be later than expected,
 * because the steady clock stands still while an Android phone sleeps. An earlier time means that the
 * response was cached or late, so it changes nothing.
 */
export function noteServerTime(date: unknown) {
  const now = Date.parse(String(date)) - performance.now();
  if (!Number.isNaN(now)) difference = Math.max(difference ?? now, now);
}

/**
 * The time on the server, in milliseconds. Compare the server's deadlines with it, because the
 * phone's clock may be wrong, and its user can change it at any time.
 */
export function serverTime(): number {
  return difference === undefined ? Date.now() : performance.now() + difference;
}
