import type { PersonalDetails } from '#/contracts/records/users';

const NAMES = [
  'givenName',
  'familyName',
  'phoneNumber',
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
] as const satisfies (keyof PersonalDetails)[];

/** Keeps only the fields that users may edit themselves. */
export function personalDetailsOf(changes: PersonalDetails): PersonalDetails {
  const named = NAMES.filter((name) => name in changes);
  return Object.fromEntries(named.map((name) => [name, changes[name]]));
}

export function fullName({ givenName = '', familyName = '' }: PersonalDetails) {
  return `${givenName} ${familyName}`.trim();
}
