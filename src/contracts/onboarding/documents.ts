/*
 * Lists the kinds of applicant document and the two statuses a document can have, each as a
 * constant with a type of the same name.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * The values don't share one style: 'proof-of-address' has hyphens and 'uboDeclaration' is camel
 * case. Use the constants rather than building a value from a member's name.
 */
export const ApplicantDocumentType = {
  ProofOfAddress: 'proof-of-address',
  ScreeningReportsIndividuals: 'screeningReportsIndividuals',
  IdScreeningReport: 'idScreeningReport',
  UboDeclaration: 'uboDeclaration',
  Passport: 'passport',
  NationalIdentityCard: 'nationalIdentityCard',
  NationalIdentityCardFront: 'nationalIdentityCardFront',
  NationalIdentityCardBack: 'nationalIdentityBack',
  ResidencePermitFront: 'residencePermitFront',
  ResidencePermitBack: 'residencePermitBack',
  PowerOfAttorney: 'powerOfAttorney',
} as const;
export type ApplicantDocumentType = ValueOf<typeof ApplicantDocumentType>;

export const DocumentStatus = {
  Invalid: 'invalid',
  Verified: 'verified',
} as const;
export type DocumentStatus = ValueOf<typeof DocumentStatus>;
