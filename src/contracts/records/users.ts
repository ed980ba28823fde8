import type { Role } from '#/contracts/accounts/roles';
import type { InsuranceType, TaxIdType } from '#/contracts/accounts/users';
import type { Language } from '#/contracts/general/languages';

/** The person's details that the user may change. */
export interface PersonalDetails {
  givenName?: string;
  familyName?: string;
  phoneNumber?: string;
  birthDate?: string | null;
  citizenshipCountryCode?: string | null;
  taxId?: string | null;
  taxIdType?: TaxIdType | null;
  taxIdValidUntil?: string | null;
  politicallyExposedPerson?: boolean | null;
  address?: string | null;
  address_2?: string | null;
  city?: string | null;
  state?: string | null;
  postalCode?: string | null;
}

export type UserChanges = PersonalDetails & { language?: Language };

/** The signed-in user as the platform knows them. */
export interface UserRecord extends PersonalDetails {
  id: string;
  email: string;
  phoneNumberVerified?: boolean;
  language?: Language;
  /** By account id. */
  roles?: Record<string, Role>;
  /** What a card provider still needs to know, by provider. */
  requiredFields?: Record<string, string[]>;
}

/** The signed-in user as the app knows them. */
export interface UserProfile extends UserRecord {
  name: string;
  hasReviewedApp?: boolean;
}

export interface SignUpCredentials {
  email: string;
  tempPassword: string;
}

export interface IdentityTokens {
  idToken: string;
  accessToken: string;
  refreshToken?: string;
}

export interface InsuranceStatus {
  insuranceType: InsuranceType;
}
