import type { Sandbox } from './Sandbox';
import { FACTOR_CLIENT_IDS } from './identity/settings';
import { AccountServices } from '#/services/AccountServices';
import { createAccountApiClient } from '#/services/http/clients';
import { FileClient } from '#/services/http/FileClient';
import type { Attempt } from '#/services/http/sendOnce';

/** For tests that call services directly. */
export const attempt = {} as Attempt;

/** For tests: the app's services for one account, as this person uses them. */
export function accountServices(sandbox: Sandbox, personId: string, accountId = 'halden-uk') {
  const token = accessTokenOf(sandbox, personId);
  const client = createAccountApiClient(accountId);
  client.defaults.headers.common.Authorization = `Bearer ${token}`;
  return new AccountServices(client, new FileClient(accountId, async () => token));
}

export const accessTokenOf = (sandbox: Sandbox, personId: string) =>
  tokensOf(sandbox, personId).accessToken;

/** Those of a finished sign-in, whatever factors the person has. */
export function tokensOf({ records, identity }: Sandbox, personId: string) {
  const person = records.people[personId];
  if (!person) throw new Error(`There is no "${personId}"`);
  const clientId = FACTOR_CLIENT_IDS.credentials;
  return identity.exchangeCode(identity.createCode(person, clientId), clientId);
}
