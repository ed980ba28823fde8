/*
 * Describes applicants as a union of individuals and companies told apart by `type`, with the
 * documents attached to them. The dates are `Date` objects here, so data from JSON has to be
 * converted before it fits these types. The small predicates choose a branch by applicant type,
 * and the role check turns plain strings into typed roles.
 */
import { ApplicantRole, ApplicantType } from '#/contracts/accounts/onboarding';
import type { ApplicantDocumentType } from '#/contracts/onboarding/documents';

export interface ApplicantDocument {
  applicantType: ApplicantType;
  type?: ApplicantDocumentType;
  createdAt?: Date;
}

export interface IndividualApplicant {
  type: typeof ApplicantType.Individual;
  birthdate?: Date;
  taxIdExpiration?: Date;
  appointmentDate?: Date;
  createdAt?: Date;
  documents?: ApplicantDocument[];
}

export interface CompanyApplicant {
  type: typeof ApplicantType.Company;
  dateFormed?: Date;
  verificationDate?: Date;
  createdAt?: Date;
  documents?: ApplicantDocument[];
  info?: { incorporationDate?: Date };
}

export type Applicant = IndividualApplicant | CompanyApplicant;

/**
 * Asks only for `type`, so part of an applicant will do. The predicate looks at nothing else: the
 * dates and documents it promises aren't checked.
 */
export const isIndividualApplicant = (applicant: {
  type: ApplicantType;
}): applicant is IndividualApplicant => applicant.type === ApplicantType.Individual;

/**
 * Reads `applicantType`, since `type` on a document is the kind of document, not of applicant.
 */
export const isIndividualApplicantDocument = (document: Pick<ApplicantDocument, 'applicantType'>) =>
  document.applicantType === ApplicantType.Individual;

export const isCompanyApplicantDocument = (document: Pick<ApplicantDocument, 'applicantType'>) =>
  document.applicantType === ApplicantType.Company;

/** Narrows a list of strings to roles without copying it. Throws if one is not a role. */
export function toRoles(roles?: string[]): ApplicantRole[] | undefined {
  // An absent list skips the check, and an empty one passes because `every` is true for no
  // elements.
  if (roles && !roles.every(isRole)) throw new Error('Invalid "roles" parameter.');
  return roles as ApplicantRole[] | undefined;
}

/**
 * Compares with the values of ApplicantRole, not its keys, and the match is case-sensitive. The
 * cast lets `includes` take any string.
 */
function isRole(value: string): value is ApplicantRole {
  return (Object.values(ApplicantRole) as string[]).includes(value);
}
