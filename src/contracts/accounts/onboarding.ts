/*
 * Defines the value sets that describe onboarding: the flow, how far an account has come, the kind
 * of company, and who applies and who verifies them. The sets are independent and differ in
 * spelling style, so values should be taken from the constants and not typed by hand.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const OnboardingFlow = {
  US: 'us',
  EU: 'eu',
  EMI: 'emi',
} as const;
export type OnboardingFlow = ValueOf<typeof OnboardingFlow>;

/**
 * Close in wording to AccountOnboardingStep but with no value in common: this set has
 * 'AdditionalDocumentsRequired' and 'BankAccountLinking', the other 'AdditionalDocumentsRequested'
 * and 'BankAccountLinked'.
 */
export const OnboardingStatus = {
  StartedAccountOpening: 'StartedAccountOpening',
  BankAccountLinking: 'BankAccountLinking',
  InOnfido: 'InOnfido',
  AdditionalDocumentsRequired: 'AdditionalDocumentsRequired',
  FullAccountSubmitted: 'FullAccountSubmitted',
  CrossRiverBankCreditApproved: 'CrossRiverBankCreditApproved',
} as const;
export type OnboardingStatus = ValueOf<typeof OnboardingStatus>;

export const AccountOnboardingStep = {
  FirstApplicantCreated: 'FirstApplicantCreated',
  OwnershipStructureCompleted: 'OwnershipStructureCompleted',
  BankAccountLinked: 'BankAccountLinked',
  OnfidoVerificationStarted: 'OnfidoVerificationStarted',
  AlloyVerificationStarted: 'AlloyVerificationStarted',
  AdditionalDocumentsRequested: 'AdditionalDocumentsRequested',
  AccountRegistrationCompleted: 'AccountRegistrationCompleted',
  AccountVerificationCompleted: 'AccountVerificationCompleted',
} as const;
export type AccountOnboardingStep = ValueOf<typeof AccountOnboardingStep>;

/**
 * Multi-word values are in camel case here, as in 'nonProfit', but not in the role and provider
 * sets below.
 */
export const OwnershipType = {
  Exempt: 'exempt',
  Excluded: 'excluded',
  NonProfit: 'nonProfit',
  LegalEntity: 'legalEntity',
} as const;
export type OwnershipType = ValueOf<typeof OwnershipType>;

export const EmiCompanyType = {
  PubliclyTradedCompany: 'publiclyTradedCompany',
  LimitedLiabilityCompany: 'limitedLiabilityCompany',
  Partnership: 'partnership',
  Foundation: 'foundation',
  Trust: 'trust',
  Ngo: 'ngo',
  Charity: 'charity',
  SoleTrader: 'soleTrader',
  HoldingCompany: 'holdingCompany',
  Other: 'other',
} as const;
export type EmiCompanyType = ValueOf<typeof EmiCompanyType>;

export const ApplicantType = {
  Individual: 'individual',
  Company: 'company',
} as const;
export type ApplicantType = ValueOf<typeof ApplicantType>;

/**
 * Two-word roles use underscores, as in 'control_person'.
 */
export const ApplicantRole = {
  Owner: 'owner',
  Director: 'director',
  Applicant: 'applicant',
  AuthorizedOfficer: 'authorized_officer',
  ControlPerson: 'control_person',
} as const;
export type ApplicantRole = ValueOf<typeof ApplicantRole>;

/**
 * The one multi-word provider uses hyphens, 'cross-river-bank', not the underscores of
 * ApplicantRole.
 */
export const VerificationProvider = {
  Onfido: 'onfido',
  Corvane: 'corvane',
  Alloy: 'alloy',
  CrossRiverBank: 'cross-river-bank',
} as const;
export type VerificationProvider = ValueOf<typeof VerificationProvider>;
