import type { Role } from '#/contracts/accounts/roles';
import type { InsuranceType, TaxIdType } from '#/contracts/accounts/users';
import type { Language } from '#/contracts/general/languages';

/** The person's details that the user may change. */
export interface PersonalDetails {
  readonly givenName?: string;
  readonly familyName?: string;
  readonly phoneNumber?: string;
  readonly birthDate?: string | null;
  readonly citizenshipCountryCode?: string | null;
  readonly taxId?: string | null;
  readonly taxIdType?: TaxIdType | null;
  readonly taxIdValidUntil?: string | null;
  readonly politicallyExposedPerson?: boolean | null;
  readonly address?: string | null;
  readonly address_2?: string | null;
  readonly city?: string | null;
  readonly state?: string | null;
  readonly postalCode?: string | null;
}

export type UserChanges = PersonalDetails & { readonly language?: Language };

/** The signed-in user, as the API returns them. */
export interface UserRecord extends PersonalDetails {
  readonly id: string;
  readonly email: string;
  readonly phoneNumberVerified?: boolean;
  readonly language?: Language;
  /** Keyed by account id. */
  readonly roles?: Readonly<Record<string, Role>>;
  /** The personal details that each card provider still requires, keyed by provider. */
  readonly requiredFields?: Readonly<Record<string, readonly string[]>>;
}

/** The user record plus the fields that the app adds. */
export interface UserProfile extends UserRecord {
  readonly name: string;
  readonly hasReviewedApp?: boolean;
}

export interface SignUpCredentials {
  readonly email: string;
  readonly tempPassword: string;
}

export interface IdentityTokens {
  readonly idToken: string;
  readonly accessToken: string;
  readonly refreshToken?: string;
}

export interface InsuranceStatus {
  readonly insuranceType: InsuranceType;
}
