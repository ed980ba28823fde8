import axios from '#/services/http/axios';
import { CONFIG } from '#/config';
import { call } from '#/services/call';
import { cardsApi } from '#/services/paths';

/** Without an answer the sign-in goes on by password. */
const PATIENCE_MS = 10_000;

/** The provider at which the company of this address signs its people in; most have none. */
export async function findIdentityProvider(email: string): Promise<string | undefined> {
  const client = axios.create({ baseURL: CONFIG.CARDS_URL, timeout: PATIENCE_MS });
  const answer = await call(client, cardsApi.identityProviders, { query: { search: email } });
  return answer.hasExternalProvider ? answer.name : undefined;
}
