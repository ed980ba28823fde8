/*
 * Lists the string values used for applicants, their legal form, their checks and the workflow
 * around them. Each constant object is paired with a type of the same name built from its values,
 * so a new entry widens the type with no second edit. Nothing here checks input at run time, so a
 * string from outside has to be compared with the object's values first.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const EmiApplicantType = {
  Company: 'company',
  Director: 'director',
  BeneficialOwner: 'beneficialOwner',
  Representative: 'representative',
} as const;
export type EmiApplicantType = ValueOf<typeof EmiApplicantType>;

/**
 * Three of the four values mean that the applicant isn't verified, so a test for 'unverified'
 * alone misses 'awaiting_verification' and 'rejected'.
 */
export const ApplicantStatus = {
  Verified: 'verified',
  Unverified: 'unverified',
  AwaitingVerification: 'awaiting_verification',
  Rejected: 'rejected',
} as const;
export type ApplicantStatus = ValueOf<typeof ApplicantStatus>;

/**
 * These values are joined with hyphens, as in 'sole-trader', while the statuses above use
 * underscores.
 */
export const PayneticsLegalForm = {
  SoleTrader: 'sole-trader',
  LimitedCompany: 'limited-company',
  LimitedPartnership: 'limited-partnership',
  LimitedLiabilityPartnership: 'limited-liability-partnership',
  SelfEmployed: 'self-employed',
  Other: 'other',
} as const;
export type PayneticsLegalForm = ValueOf<typeof PayneticsLegalForm>;

/**
 * 'representative' is the one value also found in EmiApplicantType; the two sets are otherwise
 * spelled apart and can't stand in for each other.
 */
export const PayneticsMemberType = {
  UBO: 'ubo',
  CEO: 'ceo',
  Representative: 'representative',
  Proxy: 'proxy',
  LegalEntity: 'legal-entity',
  Officer: 'officer',
} as const;
export type PayneticsMemberType = ValueOf<typeof PayneticsMemberType>;

export const WorkflowStatus = {
  Processing: 'processing',
  AwaitingInput: 'awaiting_input',
  Approved: 'approved',
  Declined: 'declined',
  Review: 'review',
  Abandoned: 'abandoned',
  Error: 'error',
} as const;
export type WorkflowStatus = ValueOf<typeof WorkflowStatus>;

export const CreateCheckErrorCode = {
  IncompleteChecks: 'incomplete_checks',
} as const;
export type CreateCheckErrorCode = ValueOf<typeof CreateCheckErrorCode>;

export const NotificationChannelTypes = {
  Email: 'email',
  Sms: 'sms',
} as const;
export type NotificationChannelTypes = ValueOf<typeof NotificationChannelTypes>;

export const VerificationFlow = {
  Us: 'us',
} as const;
export type VerificationFlow = ValueOf<typeof VerificationFlow>;

export const ScreeningInformationType = {
  Text: 'text',
  Document: 'document',
} as const;
export type ScreeningInformationType = ValueOf<typeof ScreeningInformationType>;
