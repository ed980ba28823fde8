import { identity } from '#/platform/identity';

let session = new AbortController();

identity.hub.auth.subscribe(({ event }) => {
  if (event === 'signOut') session.abort();
  else if (session.signal.aborted) session = new AbortController();
});

/**
 * Returns a signal that aborts at the next sign-out, so that one user's requests never continue
 * without a token or with the next user's.
 */
export function presentSession(): AbortSignal {
  return session.signal;
}
