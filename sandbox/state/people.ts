/*
 * Builds the people that a sandbox company starts with, and completes people of whom only a part
 * is given. createPeople passes its entries through person, which adds a verified phone, a
 * language and a security code, and from there through newPerson, which adds what a sign-in needs.
 * At both steps the given values are spread last and win over the defaults. The function complete
 * in records.ts calls newPerson directly, so the extras of person don't reach records written by
 * hand. Teams, purchase orders, subscriptions and e-mails refer to people by the ids set here.
 */
import { Role } from '#/contracts/accounts/roles';
import { Language } from '#/contracts/general/languages';
import type { UserRecord } from '#/contracts/records/users';
import type { MfaFactor } from '#/services/mfa/types';
import { byId } from './byId';
import type { Writable } from './Writable';

/** A user's record, and what only the platform knows of them. */
export interface Person extends Writable<UserRecord> {
  /**
   * newPerson fills in one default for everybody; Noah's entry brings its own, together with the
   * status "temporary".
   */
  password: string;
  /** A temporary password must be replaced at the first sign-in, "resetRequired" by "Forgot?". */
  passwordStatus: 'permanent' | 'temporary' | 'resetRequired';
  /** The code of every SMS and e-mail that the platform sends this person. */
  smsCode: string;
  /** An SMS that proves the phone number has been sent. */
  hasPhoneCode?: boolean;
  /**
   * Comes from person, not from newPerson, so somebody completed from a partial record has none
   * unless it is given. Noah's explicit undefined overwrites the default, and he starts without
   * one.
   */
  securityCode?: string;
  /** Replaces a forgotten security code once. */
  temporarySecurityCode?: string;
  /** The code in an invitation link. */
  invitationCode?: string;
  /** Signs in at this company's own identity provider. */
  identityProvider?: string;
  /**
   * Being required and being enabled are independent: Inês has it enabled though nobody requires
   * it, while Aiko and Priya are required to have it and haven't enabled it yet.
   */
  mfa: {
    required: boolean;
    enabled: boolean;
    /**
     * A factor that is left out reads as undefined, not false, so test for truth. Tomasz has
     * pushAuthentication alone, and sms is undefined for him.
     */
    allowed: Partial<Record<MfaFactor, boolean>>;
    /**
     * For the people below, these are always among the allowed ones. Aiko may use two factors and
     * has set up neither, so hers is empty.
     */
    configured: Partial<Record<MfaFactor, boolean>>;
  };
  /** Tokens issued before this moment (in seconds) are void. */
  tokensValidFrom?: number;
  /** What this person is good for in a demonstration. */
  note: string;
}

/**
 * The default makes somebody without roles a member of no account. It replaces undefined only;
 * Object.hasOwn would throw on null.
 */
export function isMember({ roles = {} }: Person, accountId: string) {
  // Asks whether the key exists, whatever role it holds, and ignores inherited names such as
  // "toString". Oliver has a role in halden-uk alone, so halden-uk gives true and halden-de false.
  return Object.hasOwn(roles, accountId);
}

/**
 * A function rather than a constant, because newPerson copies just the top level: with one shared
 * object, people without factors of their own would share the same allowed and configured objects,
 * and a change to one would show in the others.
 */
const noMfa = () => ({ required: false, enabled: false, allowed: {}, configured: {} });

/** What nobody can sign in without. */
export const newPerson = (given: Partial<Person> & Pick<Person, 'id'>): Person => ({
  email: `${given.id}@halden.example`,
  password: 'corvane-demo1',
  passwordStatus: 'permanent',
  smsCode: '123456',
  note: '',
  ...given,
  mfa: { ...noMfa(), ...given.mfa },
});

function person(
  details: Pick<Person, 'id' | 'givenName' | 'familyName' | 'phoneNumber' | 'note'> &
    Partial<Person>,
): Person {
  // The details come last so that they can take a default back: Aiko's phoneNumberVerified becomes
  // false, and Noah's securityCode undefined. A key given as undefined still overwrites.
  return newPerson({
    phoneNumberVerified: true,
    language: Language.EN,
    securityCode: '1234',
    ...details,
  });
}

/**
 * Makes new objects at each call, so changes to one set of people don't leak into the next.
 */
export const createPeople = (): Record<string, Person> =>
  byId([
    person({
      id: 'maya',
      givenName: 'Maya',
      familyName: 'Lindqvist',
      phoneNumber: '+447700900101',
      roles: { 'halden-uk': Role.Admin, 'halden-de': Role.Admin },
      note: 'Admin of two accounts, no second factor',
    }),
    person({
      id: 'oliver',
      givenName: 'Oliver',
      familyName: 'Grant',
      phoneNumber: '+447700900102',
      roles: { 'halden-uk': Role.Employee },
      note: 'Employee, no second factor',
    }),
    person({
      id: 'ines',
      givenName: 'Inês',
      familyName: 'Carvalho',
      phoneNumber: '+351912345678',
      roles: { 'halden-uk': Role.Accounting, 'halden-de': Role.Accounting },
      mfa: { required: false, enabled: true, allowed: { sms: true }, configured: { sms: true } },
      note: 'Accountant, signs in with an SMS code',
    }),
    person({
      id: 'jonas',
      givenName: 'Jonas',
      familyName: 'Becker',
      phoneNumber: '+4915112345678',
      roles: { 'halden-de': Role.Employee },
      mfa: {
        required: true,
        enabled: true,
        allowed: { sms: true, pushAuthentication: true },
        configured: { sms: true, pushAuthentication: true },
      },
      note: 'Employee, approves sign-ins on another phone, or takes an SMS code',
    }),
    person({
      id: 'tomasz',
      givenName: 'Tomasz',
      familyName: 'Nowak',
      phoneNumber: '+48600123456',
      roles: { 'halden-de': Role.Employee },
      mfa: {
        required: true,
        enabled: true,
        allowed: { pushAuthentication: true },
        configured: { pushAuthentication: true },
      },
      note: 'Employee, approves sign-ins on another phone',
    }),
    person({
      id: 'aiko',
      givenName: 'Aiko',
      familyName: 'Tanaka',
      phoneNumber: undefined,
      phoneNumberVerified: false,
      roles: { 'halden-uk': Role.Employee },
      mfa: {
        required: true,
        enabled: false,
        allowed: { sms: true, pushAuthentication: true },
        configured: {},
      },
      note: 'Employee, must set up a phone number at the next sign-in',
    }),
    person({
      id: 'priya',
      givenName: 'Priya',
      familyName: 'Shah',
      phoneNumber: '+447700900107',
      roles: { 'halden-uk': Role.Employee },
      mfa: {
        required: true,
        enabled: false,
        allowed: { pushAuthentication: true },
        configured: {},
      },
      note: 'Employee, must trust a device at the next sign-in',
    }),
    person({
      id: 'noah',
      givenName: 'Noah',
      familyName: 'Weber',
      phoneNumber: '+4915187654321',
      roles: { 'halden-de': Role.Employee },
      password: 'welcome-2-halden',
      passwordStatus: 'temporary',
      invitationCode: 'invite-noah',
      securityCode: undefined,
      note: 'New employee with a temporary password',
    }),
    person({
      id: 'chloe',
      givenName: 'Chloé',
      familyName: 'Martin',
      phoneNumber: '+33612345678',
      roles: { 'halden-uk': Role.Support },
      identityProvider: 'HaldenID',
      note: "Signs in at the company's identity provider",
    }),
    person({
      id: 'grace',
      givenName: 'Grace',
      familyName: 'Hollis',
      phoneNumber: '+13035550142',
      roles: { 'halden-us': Role.Admin },
      note: 'Admin of the American account, no second factor',
    }),
    person({
      id: 'sofia',
      givenName: 'Sofia',
      familyName: 'Ramirez',
      phoneNumber: '+13035550187',
      roles: { 'halden-us': Role.Employee },
      requiredFields: {
        marqeta_crb: ['birthDate', 'citizenshipCountryCode', 'taxId'],
        amex: ['birthDate', 'address', 'city', 'state', 'postalCode'],
      },
      note: 'Employee who still owes the card issuers personal details',
    }),
    person({
      id: 'leo',
      givenName: 'Leo',
      familyName: 'Marsh',
      phoneNumber: '+447700900110',
      roles: { 'halden-uk': Role.Employee },
      note: 'Employee with a single expense',
    }),
    person({
      id: 'emma',
      givenName: 'Emma',
      familyName: 'Doyle',
      phoneNumber: '+447700900111',
      roles: { 'halden-uk': Role.Employee },
      note: 'Employee without any expenses, cards or requests',
    }),
  ]);
