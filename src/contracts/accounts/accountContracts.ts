/*
 * Gathers the constants and request paths of the accounts API in one module, some declared here
 * and others re-exported from narrower modules. Each constant object declared here shares its name
 * with a type derived from it through ValueOf, so one import serves both as a value and as a type.
 * RequestPathsFactory holds no state: its methods either return a fixed path or pass a template
 * and the caller's params to routePath. Two private methods hold the templates that several public
 * ones share.
 */
import { routePath, type RouteParams } from '#/contracts/routePath';
import type { ValueOf } from '#/contracts/ValueOf';

export {
  DefaultPaymentExecutionType,
  FundSchemeType,
  FundSourceType,
} from '#/contracts/accounts/accounts';
export {
  AccountStatus,
  DbAccountStatus,
  DbAccountStatusToEnum,
} from '#/contracts/accounts/accountStatus';
export { ComplianceZone } from '#/contracts/accounts/compliance';
export { IGroupDataMigrationState, InheritanceType } from '#/contracts/accounts/groupInheritance';
export { CognitoApplication } from '#/contracts/accounts/identityPoolClients';
export {
  AccountOnboardingStep,
  EmiCompanyType,
  OnboardingFlow,
  OnboardingStatus,
  OwnershipType,
} from '#/contracts/accounts/onboarding';
export { TaxIdType, VacationStatus } from '#/contracts/accounts/users';
export { Currency } from '#/contracts/general/currencies';
export { Language } from '#/contracts/general/languages';
export { Provider } from '#/contracts/payments/providers';

/**
 * Values are the keys with a lower-case first letter, except for the four Parent entries, which
 * put `parent_` before the value of the matching plain entry. ParentListOfShareholders is
 * 'parent_listOfShareholders', for example, so a value cannot be computed from its key by changing
 * case alone.
 */
export const AccountDocumentType = {
  ApplicableLicense: 'applicableLicense',
  CertificateOfBeneficialOwnership: 'certificateOfBeneficialOwnership',
  CertificateOfDirectors: 'certificateOfDirectors',
  CertificateOfDomainOwnership: 'certificateOfDomainOwnership',
  CertificateOfGoodStanding: 'certificateOfGoodStanding',
  CertificateOfIncorporation: 'certificateOfIncorporation',
  ClientAgreement: 'clientAgreement',
  CorporateBankStatement: 'corporateBankStatement',
  DeedOfTrust: 'deedOfTrust',
  DocumentsByGovernmentBodies: 'documentsByGovernmentBodies',
  DrivingLicense: 'drivingLicense',
  FatcaDeclaration: 'fatcaDeclaration',
  FinancialStatement: 'financialStatement',
  Invoices: 'invoices',
  LatestFiledAccounts: 'latestFiledAccounts',
  LatestManagementAccounts: 'latestManagementAccounts',
  ListOfShareholders: 'listOfShareholders',
  MemorandumOfAssociation: 'memorandumOfAssociation',
  Modelo200: 'modelo200',
  NationalIdentityCard: 'nationalIdentityCard',
  OrganizationalChart: 'organizationalChart',
  Other: 'other',
  Ownership: 'ownership',
  Passport: 'passport',
  PepDeclaration: 'pepDeclaration',
  SelfieId: 'selfieId',
  SourceOfFundsDeclaration: 'sourceOfFundsDeclaration',
  SourceOfWealthDeclaration: 'sourceOfWealthDeclaration',
  StandardTermsAndConditions: 'standardTermsAndConditions',
  IdVerification: 'idVerification',
  ProofOfAddress: 'proofOfAddress',
  SsnVerification: 'ssnVerification',
  ScreeningReportsCorporate: 'screeningReportsCorporate',
  LiteKYBSubmission: 'liteKYBSubmission',
  PowerOfAttorney: 'powerOfAttorney',
  ParentCertificateOfBeneficialOwnership: 'parent_certificateOfBeneficialOwnership',
  ParentCertificateOfDirectors: 'parent_certificateOfDirectors',
  ParentCertificateOfGoodStanding: 'parent_certificateOfGoodStanding',
  ParentListOfShareholders: 'parent_listOfShareholders',
} as const;
export type AccountDocumentType = ValueOf<typeof AccountDocumentType>;

/**
 * Here the values repeat the keys exactly, capital letter included, unlike the camel case of
 * AccountDocumentType.
 */
export const ConsentType = {
  InfrastructureSwitchConsent: 'InfrastructureSwitchConsent',
  AccountRegistrationConsent: 'AccountRegistrationConsent',
  VisaSwitchConsent: 'VisaSwitchConsent',
} as const;
export type ConsentType = ValueOf<typeof ConsentType>;

export const ApiKeyErrorCode = {
  DuplicateName: 'duplicate_name',
} as const;
export type ApiKeyErrorCode = ValueOf<typeof ApiKeyErrorCode>;

export const CORVANE_API_CLIENT_ID = 'CORVANE_API_CLIENT_ID';

/**
 * The keys are singular but the values are plural, so compare with 'accounts' and not 'account'.
 */
export const IApiKeyAccountContext = {
  Account: 'accounts',
  Group: 'groups',
} as const;
export type IApiKeyAccountContext = ValueOf<typeof IApiKeyAccountContext>;

/**
 * Only the two pending values differ in spelling from the UserStatus in userContracts. Mixing up
 * the two objects therefore goes unnoticed for active and invited users and fails for pending
 * ones.
 */
export const UserStatus = {
  Active: 'active',
  Invited: 'invited',
  PendingEmailVerification: 'pending_email_verification',
  PendingIdentityVerification: 'pending_identity_verification',
} as const;
export type UserStatus = ValueOf<typeof UserStatus>;

export const UserPasswordResetStatus = {
  Allowed: 'allowed',
  NotRegistered: 'notRegistered',
  HasSingleSignOn: 'hasSingleSignOn',
  ShouldLoginWithTempPass: 'shouldLoginWithTempPass',
} as const;
export type UserPasswordResetStatus = ValueOf<typeof UserPasswordResetStatus>;

/**
 * The last two values end in `-email` although their keys do not: CannotChangeAdmin is
 * 'cannot-change-admin-email'.
 */
export const ChangeEmailError = {
  InvalidEmail: 'invalid-email',
  AlreadyExisting: 'already-existing',
  ChangeFailed: 'change-failed',
  CannotChange: 'cannot-change-email',
  CannotChangeAdmin: 'cannot-change-admin-email',
} as const;
export type ChangeEmailError = ValueOf<typeof ChangeEmailError>;

/**
 * Keys and values are identical and follow the spelling of the usual ad click and UTM query
 * parameters, so their case must stay as it is. userContracts spreads this object into its own, so
 * an entry added here appears there too.
 */
export const MarketingAttributes = {
  msclkid: 'msclkid',
  fbclid: 'fbclid',
  gclid: 'gclid',
  utm_content: 'utm_content',
  utm_source: 'utm_source',
  utm_medium: 'utm_medium',
  utm_campaign: 'utm_campaign',
} as const;
export type MarketingAttributes = ValueOf<typeof MarketingAttributes>;

/**
 * Shares no value with AccountOnboardingStep, which this module also exports; the two are not
 * interchangeable.
 */
export const OnboardingStep = {
  CompanyInformation: 'CompanyInformation',
  BusinessDetails: 'BusinessDetails',
  DesiredUsage: 'DesiredUsage',
  CompanyDirector: 'CompanyDirector',
  Owners: 'Owners',
  Pep: 'Pep',
  Documents: 'Documents',
  IdentityVerification: 'IdentityVerification',
} as const;
export type OnboardingStep = ValueOf<typeof OnboardingStep>;

/**
 * Written with underscores, whereas IGroupDataMigrationState has 'not-started' and 'in-progress'
 * with hyphens.
 */
export const StepStatus = {
  NotStarted: 'not_started',
  InProgress: 'in_progress',
  Completed: 'completed',
} as const;
export type StepStatus = ValueOf<typeof StepStatus>;

/**
 * The values are the same words as the placeholders `:accountId` and `:userId` in the templates
 * below, so a rename has to be made in both places.
 */
export const RouteParamNames = {
  AccountId: 'accountId',
  UserId: 'userId',
} as const;
export type RouteParamNames = ValueOf<typeof RouteParamNames>;

/**
 * One type serves every method that takes params, so it does not show which names a given path
 * uses. The path of getAccountUsersByUserId, for instance, has no `:accountId`.
 */
type Params = RouteParams<RouteParamNames>;

/** Builds the paths of the account users API. */
export class RequestPathsFactory {
  /**
   * A fixed path without placeholders, which is why it takes no params and bypasses routePath.
   */
  getUserAccounts(): string {
    return '/user-accounts';
  }

  getAccountUsersByUserId(params?: Params): string {
    return routePath('/users/:userId/accounts', params);
  }

  /**
   * Gives the same path as createAccountUser for the same params, so the path alone does not tell
   * the two requests apart. The id goes into the `:accountId` placeholder, whatever the method
   * name says about it.
   */
  getAccountUsersByExternalAccountId(params?: Params): string {
    return this._getAccountUserDefinedAccountPath(params);
  }

  createAccountUser(params?: Params): string {
    return this._getAccountUserDefinedAccountPath(params);
  }

  /**
   * Updating, deleting and reading a single account user share this path.
   */
  updateAccountUser(params?: Params): string {
    return this._getAccountUserDefinedPath(params);
  }

  deleteAccountUser(params?: Params): string {
    return this._getAccountUserDefinedPath(params);
  }

  getSingleAccountUser(params?: Params): string {
    return this._getAccountUserDefinedPath(params);
  }

  /**
   * The suffix is added after routePath has returned. If that gives '/accounts/7/users/9', the
   * result is '/accounts/7/users/9/is-hidden'.
   */
  isUserHiddenAdmin(params?: Params): string {
    return `${this._getAccountUserDefinedPath(params)}/is-hidden`;
  }

  reinvite(params?: Params): string {
    return `${this._getAccountUserDefinedPath(params)}/reinvite`;
  }

  private _getAccountUserDefinedAccountPath(params?: Params): string {
    return routePath('/accounts/:accountId/users', params);
  }

  /**
   * Five public methods build on this template, two of them by adding a suffix, so a change here
   * moves all five paths.
   */
  private _getAccountUserDefinedPath(params?: Params): string {
    return routePath('/accounts/:accountId/users/:userId', params);
  }
}
