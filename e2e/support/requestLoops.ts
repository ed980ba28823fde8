import type { LoggedRequest } from '../../sandbox/control/LoggedRequest';

/** Well above what the longest journey needs, and what a loop sends within a second or two. */
const MOST_REPEATS = 50;

/** A timer repeats these for as long as the app waits, so their count depends on the machine's pace. */
const POLLED = [/^GET \/v1\/users\/[^/]+\/challenges\/push\//, /^GET \/platform\/live-feed/];

/** The requests that one session has sent over and over, with the same query and body. */
export function findRequestLoops(requests: LoggedRequest[]): string[] {
  const counts = new Map<string, { call: string; count: number }>();
  for (const { method, path, query, body, authorization } of requests) {
    const call = `${method} ${path}`;
    if (POLLED.some((it) => it.test(call))) continue;
    const key = JSON.stringify([call, query, body, authorization]);
    counts.set(key, { call, count: (counts.get(key)?.count ?? 0) + 1 });
  }
  return [...counts.values()]
    .filter(({ count }) => count > MOST_REPEATS)
    .map(({ call, count }) => `${call}, ${count} times`);
}
