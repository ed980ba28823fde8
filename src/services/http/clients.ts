import type { AxiosError, AxiosInstance } from 'axios';

import { CONFIG } from '#/config';
import { identity } from '#/platform/identity';
import axios from '#/services/http/axios';
import { presentSession } from '#/services/http/presentSession';

declare module 'axios' {
  interface AxiosRequestConfig {
    /** A 401 to this request is the caller's affair: it doesn't end the session. */
    keepsSession?: boolean;
  }
}

export type ApiClient = AxiosInstance;

/** Asks the app's root to build every store and service anew. */
export const INVALIDATE_APP_CONFIG = 'invalidate-app-config';

/** What the last session to be rejected sent, until the app has been built anew. */
let rejected: unknown;

/** An answer that comes later than this says nothing about whoever signs in next. */
export function forgetRejectedSession() {
  rejected = undefined;
}

/** The main API for what isn't bound to one account. */
export function createApiClient(): ApiClient {
  const client = axios.create({ baseURL: CONFIG.API_URL });
  sendBearerToken(client);
  endSessionWhenRejected(client);
  return client;
}

/** The main API for what the user does in all of their accounts. Each call ends with its session. */
export function createSessionApiClient(): ApiClient {
  const client = createApiClient();
  client.interceptors.request.use((request) => {
    request.signal ??= presentSession();
    return request;
  });
  return client;
}

/** The main API on behalf of one account, which every request names. It ends with the session. */
export function createAccountApiClient(accountId: string): ApiClient {
  const client = createApiClient();
  client.defaults.signal = presentSession();
  client.interceptors.request.use((request) => {
    request.params = { ...request.params, accountId };
    return request;
  });
  return client;
}

export function createSecurityApiClient(): ApiClient {
  const client = axios.create({ baseURL: CONFIG.CARDS_URL });
  sendBearerToken(client);
  return client;
}

/** A request may bring the token of the first sign-in step in its own `authorization` header. */
export function createVerificationApiClient(): ApiClient {
  const client = axios.create({ baseURL: CONFIG.VERIFICATION_API_URL });
  sendBearerToken(client);
  return client;
}

function sendBearerToken(client: ApiClient) {
  client.interceptors.request.use(async (request) => {
    if (request.headers.get('authorization')) return request;
    const token = await identity.accessToken();
    if (token) request.headers.set('Authorization', `Bearer ${token}`);
    return request;
  });
}

function endSessionWhenRejected(client: ApiClient) {
  client.interceptors.response.use(undefined, async (error: AxiosError) => {
    if (error.response?.status === 401 && !error.config?.keepsSession) {
      if (await isOfPresentSession(error)) {
        await identity.signOut();
        identity.hub.system.next({ event: INVALIDATE_APP_CONFIG });
      }
    }
    throw error;
  });
}

/**
 * A late answer to a session that was replaced, or that its user has ended, says nothing about the
 * present one, and must not disturb whoever is signing in. Nor does one to a call without a token.
 */
async function isOfPresentSession({ config }: AxiosError) {
  const sent = config?.headers.get('Authorization');
  if (!sent) return false;
  const token = await identity.accessToken().catch(() => undefined);
  const isPresent = sent === (token ? `Bearer ${token}` : rejected);
  if (isPresent) rejected = sent;
  return isPresent;
}
