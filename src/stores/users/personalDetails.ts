import type { PersonalDetails } from '#/contracts/records/users';

/** A new detail must be named here, or the type check fails. */
const EDITABLE: Record<keyof PersonalDetails, true> = {
  givenName: true,
  familyName: true,
  phoneNumber: true,
  birthDate: true,
  citizenshipCountryCode: true,
  taxId: true,
  taxIdType: true,
  taxIdValidUntil: true,
  politicallyExposedPerson: true,
  address: true,
  address_2: true,
  city: true,
  state: true,
  postalCode: true,
};

/** Keeps only the fields that users may edit themselves. */
export function personalDetailsOf(changes: PersonalDetails): PersonalDetails {
  return Object.fromEntries(Object.entries(changes).filter(([name]) => name in EDITABLE));
}

export function fullName({ givenName = '', familyName = '' }: PersonalDetails) {
  return `${givenName} ${familyName}`.trim();
}
