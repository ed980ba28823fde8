import { createAccessControl } from '#/access/AccessControl';
import type { Policy } from '#/access/Policy';
import type { Role } from '#/contracts/accounts/roles';
import type { Provider } from '#/contracts/payments/providers';
import type { Account } from '#/contracts/records/accounts';
import type { Person } from '../state/people';
import type { Records } from '../state/records';
import type { Call } from './Call';
import { Refusal } from './Reply';

/** Whether the person's role and the account's state and features admit it. */
export function may(person: Person, account: Account, policy: Policy) {
  const role = roleIn(person, account.id);
  if (!role) return false;
  return createAccessControl(
    {
      accountFeatures: account.features ?? {},
      accountConfig: account.config ?? {},
      accountStatus: account.status,
      isLiteKybAccount: Boolean(account.isLiteKybAccount),
      isDemo: Boolean(account.demo),
      defaultPaymentProvider: account.defaultProvider as Provider | undefined,
    },
    { userId: person.id, role },
  ).can(policy);
}

/** The account of the call, in which the caller may do this. */
export function allow(call: Call<unknown>, policy: Policy): Account {
  const { account, person } = call;
  if (!may(person, account, policy)) throw new Refusal(403, 'You may not do this in this account');
  return account;
}

export const roleIn = ({ roles = {} }: Person, accountId: string): Role | undefined =>
  Object.hasOwn(roles, accountId) ? roles[accountId] : undefined;

export const membersOf = (records: Records, accountId: string) =>
  Object.values(records.people).filter((person) => roleIn(person, accountId));

export const fullNameOf = ({ givenName, familyName }: Person) => `${givenName} ${familyName}`;
