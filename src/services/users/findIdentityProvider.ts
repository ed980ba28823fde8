import axios from '#/services/http/axios';
import { CONFIG } from '#/config';
import { call } from '#/services/call';
import { cardsApi } from '#/services/paths';

/** After this timeout, the sign-in falls back to a password. */
const PATIENCE_MS = 10_000;

/** Returns the single sign-on provider of this address's company, if it has one. */
export async function findIdentityProvider(email: string): Promise<string | undefined> {
  const client = axios.create({ baseURL: CONFIG.CARDS_URL, timeout: PATIENCE_MS });
  const answer = await call(client, cardsApi.identityProviders, { query: { search: email } });
  return answer.hasExternalProvider ? answer.name : undefined;
}
