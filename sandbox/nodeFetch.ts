import { setMaxListeners } from 'node:events';

/**
 * The test preset puts the phone's `fetch` in place of Node's, which can't reach a server. Tests
 * that call a sandbox import this first.
 */
const { originalfetch } = globalThis as { originalfetch?: typeof fetch };
if (originalfetch) globalThis.fetch = originalfetch;

// Node takes more than ten calls that end with one session for a leak.
setMaxListeners(100);
