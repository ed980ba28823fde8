import { identity } from '#/platform/identity';

let session = new AbortController();

identity.hub.auth.subscribe(({ event }) => {
  if (event === 'signOut') session.abort();
  else if (session.signal.aborted) session = new AbortController();
});

/**
 * Ends with the next sign-out. Whatever a user has begun in an account goes no further then: neither
 * without a token, nor with that of whoever signs in next.
 */
export function presentSession(): AbortSignal {
  return session.signal;
}
