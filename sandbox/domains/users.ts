import { InsuranceType } from '#/contracts/accounts/users';
import { CardStatus } from '#/contracts/cards/cardStatus';
import type { UserRecord } from '#/contracts/records/users';
import { mainApi } from '#/services/paths';
import { checkBody } from '../http/check';
import { Refusal } from '../http/Reply';
import type { Person } from '../state/people';
import type { Records } from '../state/records';
import type { Apis } from './domains';

export function users({ '/platform': platform }: Apis) {
  platform.on(mainApi.users.get, ({ person }) => recordOf(person), 'firstStep');

  platform.on(
    mainApi.users.update,
    (call) => {
      if (call.param('userId') !== call.person.id) throw new Refusal(403, 'Not your own profile');
      checkBody(call.body, {
        givenName: 'string?',
        familyName: 'string?',
        phoneNumber: 'string?',
        language: 'string?',
      });
      const { person } = call;
      if (call.body.phoneNumber && call.body.phoneNumber !== person.phoneNumber) {
        if (call.caller.isFirstStep && person.phoneNumberVerified) {
          throw new Refusal(403, 'A verified phone number is changed after the sign-in');
        }
        person.phoneNumberVerified = false;
        person.mfa.configured.sms = false;
      }
      Object.assign(person, changesOf(call.body));
      checkCardholder(call.records, person);
    },
    'firstStep',
  );

  platform.on(
    mainApi.users.sendPhoneCode,
    ({ person }) => {
      if (!person.phoneNumber) throw new Refusal(400, 'There is no phone number to send a code to');
      person.hasPhoneCode = true;
    },
    'firstStep',
  );

  platform.on(
    mainApi.users.verifyPhone,
    ({ person, body }) => {
      checkBody(body, { code: 'string' });
      if (body.code !== person.smsCode) throw new Refusal(400, 'The code is wrong');
      person.phoneNumberVerified = true;
      person.mfa.configured.sms = true;
    },
    'firstStep',
  );

  platform.on(
    mainApi.users.verifySignUp,
    ({ records, body }) => {
      checkBody(body, { userId: 'string', code: 'string' });
      const person = records.people[body.userId];
      if (!person || person.invitationCode !== body.code || person.passwordStatus !== 'temporary') {
        throw new Refusal(400, 'The invitation is not valid');
      }
      return { email: person.email, tempPassword: person.password };
    },
    'anyone',
  );

  platform.on(
    mainApi.users.exchangeCode,
    ({ sandbox, body }) => {
      checkBody(body, { clientId: 'string', code: 'string' });
      return sandbox.identity.exchangeCode(body.code, body.clientId);
    },
    'anyone',
  );

  platform.on(mainApi.users.insuranceStatus, () => ({ insuranceType: InsuranceType.Basic }));
}

const PROFILE_FIELDS = [
  'givenName',
  'familyName',
  'phoneNumber',
  'language',
  'birthDate',
  'citizenshipCountryCode',
  'taxId',
  'taxIdType',
  'taxIdValidUntil',
  'politicallyExposedPerson',
  'address',
  'address_2',
  'city',
  'state',
  'postalCode',
] as const;

const OWN_FIELDS = ['id', 'email', 'phoneNumberVerified', 'roles', 'requiredFields'] as const;

/** Cards that waited for their holder's details work as soon as nothing is missing. */
function checkCardholder({ cards, linkedCards }: Records, person: Person) {
  const { requiredFields } = person;
  if (!requiredFields) return;
  const details: Record<string, unknown> = { ...person };
  for (const [provider, fields] of Object.entries(requiredFields)) {
    requiredFields[provider] = fields.filter((field) => !details[field]);
  }
  for (const card of [...Object.values(cards), ...Object.values(linkedCards)]) {
    const isComplete = card.userId === person.id && !requiredFields[card.provider]?.length;
    if (isComplete && card.status === CardStatus.CardholderAdditionalDataRequired) {
      card.status = CardStatus.Active;
    }
  }
}

function changesOf(body: object): Partial<UserRecord> {
  return Object.fromEntries(
    Object.entries(body).filter(([name]) => (PROFILE_FIELDS as readonly string[]).includes(name)),
  );
}

function recordOf(person: Person): UserRecord {
  const names = [...OWN_FIELDS, ...PROFILE_FIELDS];
  return Object.fromEntries(names.map((name) => [name, person[name]])) as unknown as UserRecord;
}
