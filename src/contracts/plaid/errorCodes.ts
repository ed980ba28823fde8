import type { ValueOf } from '#/contracts/ValueOf';

export const PlaidErrorTypes = {
  InvalidRequest: 'INVALID_REQUEST',
  InvalidResult: 'INVALID_RESULT',
  InvalidInput: 'INVALID_INPUT',
  InstitutionError: 'INSTITUTION_ERROR',
  RateLimitExceeded: 'RATE_LIMIT_EXCEEDED',
  ApiError: 'API_ERROR',
  ItemError: 'ITEM_ERROR',
  AssetReportError: 'ASSET_REPORT_ERROR',
  RecaptchaError: 'RECAPTCHA_ERROR',
  OauthError: 'OAUTH_ERROR',
  PaymentError: 'PAYMENT_ERROR',
  BankTransferError: 'BANK_TRANSFER_ERROR',
  IncomeVerificationError: 'INCOME_VERIFICATION_ERROR',
  MicrodepositsError: 'MICRODEPOSITS_ERROR',
} as const;
export type PlaidErrorTypes = ValueOf<typeof PlaidErrorTypes>;

export const PlaidItemErrorCodes = {
  AccessNotGranted: 'ACCESS_NOT_GRANTED',
  InstantMatchFailed: 'INSTANT_MATCH_FAILED',
  InsufficientCredentials: 'INSUFFICIENT_CREDENTIALS',
  InvalidCredentials: 'INVALID_CREDENTIALS',
  InvalidMfa: 'INVALID_MFA',
  InvalidSendMethod: 'INVALID_SEND_METHOD',
  InvalidUpdatedUserName: 'INVALID_UPDATED_USERNAME',
  ItemConcurrentlyDeleted: 'ITEM_CONCURRENTLY_DELETED',
  ItemLocked: 'ITEM_LOCKED',
  ItemLoginRequired: 'ITEM_LOGIN_REQUIRED',
  ItemNotFound: 'ITEM_NOT_FOUND',
  ItemNotSupported: 'ITEM_NOT_SUPPORTED',
  MfaNotSupported: 'MFA_NOT_SUPPORTED',
  NoAccounts: 'NO_ACCOUNTS',
  NoAuthAccounts: 'NO_AUTH_ACCOUNTS',
  NoInvestmentAccounts: 'NO_INVESTMENT_ACCOUNTS',
  NoInvestmentAuthAccounts: 'NO_INVESTMENT_AUTH_ACCOUNTS',
  NoLiabilityAccounts: 'NO_LIABILITY_ACCOUNTS',
  ProductNotEnabled: 'PRODUCT_NOT_ENABLED',
  ProductNotReady: 'PRODUCT_NOT_READY',
  ProductsNotSupported: 'PRODUCTS_NOT_SUPPORTED',
  UserInputTimeout: 'USER_INPUT_TIMEOUT',
  UserSetupRequired: 'USER_SETUP_REQUIRED',
} as const;
export type PlaidItemErrorCodes = ValueOf<typeof PlaidItemErrorCodes>;

export const PlaidInstitutionErrorCodes = {
  InstitutionDown: 'INSTITUTION_DOWN',
  InstitutionNoLongerSupported: 'INSTITUTION_NO_LONGER_SUPPORTED',
  InstitutionNotAvailable: 'INSTITUTION_NOT_AVAILABLE',
  InstitutionNotEnabledInEnvironment: 'INSTITUTION_NOT_ENABLED_IN_ENVIRONMENT',
  InstitutionNotFound: 'INSTITUTION_NOT_FOUND',
  InstitutionNotResponding: 'INSTITUTION_NOT_RESPONDING',
  InstitutionRegistrationRequired: 'INSTITUTION_REGISTRATION_REQUIRED',
  UnauthorizedInstitution: 'UNAUTHORIZED_INSTITUTION',
} as const;
export type PlaidInstitutionErrorCodes = ValueOf<typeof PlaidInstitutionErrorCodes>;

export const PlaidApiErrorCodes = {
  InternalServerError: 'INTERNAL_SERVER_ERROR',
  PlannedMaintenance: 'PLANNED_MAINTENANCE',
} as const;
export type PlaidApiErrorCodes = ValueOf<typeof PlaidApiErrorCodes>;

export const PlaidAssetsErrorCodes = {
  ProductNotEnabled: 'PRODUCT_NOT_ENABLED',
  DataUnavailable: 'DATA_UNAVAILABLE',
  ProductNotReady: 'PRODUCT_NOT_READY',
  AssetReportGenerationFailed: 'ASSET_REPORT_GENERATION_FAILED',
  InvalidParent: 'INVALID_PARENT',
  InsightsNotEnabled: 'INSIGHTS_NOT_ENABLED',
  InsightsPreviouslyNotEnabled: 'INSIGHTS_PREVIOUSLY_NOT_ENABLED',
} as const;
export type PlaidAssetsErrorCodes = ValueOf<typeof PlaidAssetsErrorCodes>;

export const PlaidPaymentErrorCodes = {
  PaymentBlocked: 'PAYMENT_BLOCKED',
  PaymentCancelled: 'PAYMENT_CANCELLED',
  PaymentInsufficientFunds: 'PAYMENT_INSUFFICIENT_FUNDS',
  PaymentInvalidRecipient: 'PAYMENT_INVALID_RECIPIENT',
  PaymentInvalidReference: 'PAYMENT_INVALID_REFERENCE',
  PaymentInvalidSchedule: 'PAYMENT_INVALID_SCHEDULE',
  PaymentRejected: 'PAYMENT_REJECTED',
  PaymentSchemeNotSupported: 'PAYMENT_SCHEME_NOT_SUPPORTED',
} as const;
export type PlaidPaymentErrorCodes = ValueOf<typeof PlaidPaymentErrorCodes>;

export const PlaidTransactionsErrorCodes = {
  TransactionsSyncMutationDuringPagination: 'TRANSACTIONS_SYNC_MUTATION_DURING_PAGINATION',
} as const;
export type PlaidTransactionsErrorCodes = ValueOf<typeof PlaidTransactionsErrorCodes>;

export const PlaidInvalidRequestErrorCodes = {
  MissingFields: 'MISSING_FIELDS',
  UnknownFields: 'UNKNOWN_FIELDS',
  InvalidField: 'INVALID_FIELD',
  InvalidConfiguration: 'INVALID_CONFIGURATION',
  IncompatibleApiVersion: 'INCOMPATIBLE_API_VERSION',
  InvalidBody: 'INVALID_BODY',
  InvalidHeaders: 'INVALID_HEADERS',
  NotFound: 'NOT_FOUND',
  NoLongerAvailable: 'NO_LONGER_AVAILABLE',
  SandboxOnly: 'SANDBOX_ONLY',
  InvalidAccountNumber: 'INVALID_ACCOUNT_NUMBER',
} as const;
export type PlaidInvalidRequestErrorCodes = ValueOf<typeof PlaidInvalidRequestErrorCodes>;

export const PlaidInvalidInputErrorCodes = {
  TooManyVerificationAttempts: 'TOO_MANY_VERIFICATION_ATTEMPTS',
  IncorrectDepositAmounts: 'INCORRECT_DEPOSIT_AMOUNTS',
  UnauthorizedEnvironment: 'UNAUTHORIZED_ENVIRONMENT',
  InvalidProduct: 'INVALID_PRODUCT',
  UserPermissionRevoked: 'USER_PERMISSION_REVOKED',
  UnauthorizedRouteAccess: 'UNAUTHORIZED_ROUTE_ACCESS',
  DirectIntegrationNotEnabled: 'DIRECT_INTEGRATION_NOT_ENABLED',
  InvalidApiKeys: 'INVALID_API_KEYS',
  InvalidAccessToken: 'INVALID_ACCESS_TOKEN',
  InvalidPublicToken: 'INVALID_PUBLIC_TOKEN',
  InvalidLinkToken: 'INVALID_LINK_TOKEN',
  InvalidProcessorToken: 'INVALID_PROCESSOR_TOKEN',
  InvalidAuditCopyToken: 'INVALID_AUDIT_COPY_TOKEN',
  InvalidAccountId: 'INVALID_ACCOUNT_ID',
  InvalidStripeAccount: 'INVALID_STRIPE_ACCOUNT',
  InvalidInstitution: 'INVALID_INSTITUTION',
  InvalidProducts: 'INVALID_PRODUCTS',
  ProductUnavailable: 'PRODUCT_UNAVAILABLE',
  InvalidWebhookKeyId: 'INVALID_WEBHOOK_VERIFICATION_KEY_ID',
  InvalidLinkCustomization: 'INVALID_LINK_CUSTOMIZATION',
} as const;
export type PlaidInvalidInputErrorCodes = ValueOf<typeof PlaidInvalidInputErrorCodes>;

export const PlaidInvalidResultErrorCodes = {
  PlaidDirectItemImportReturnedInvalidMfa: 'PLAID_DIRECT_ITEM_IMPORT_RETURNED_INVALID_MFA',
} as const;
export type PlaidInvalidResultErrorCodes = ValueOf<typeof PlaidInvalidResultErrorCodes>;

export const PlaidRateLimitErrorCodes = {
  AccountsLimit: 'ACCOUNTS_LIMIT',
  AdditionLimit: 'ADDITION_LIMIT',
  AuthLimit: 'AUTH_LIMIT',
  BalanceLimit: 'BALANCE_LIMIT',
  IdentityLimit: 'IDENTITY_LIMIT',
  InstitutionsGetLimit: 'INSTITUTIONS_GET_LIMIT',
  InstitutionsGetByIdLimit: 'INSTITUTIONS_GET_BY_ID_LIMIT',
  ItemGetLimit: 'ITEM_GET_LIMIT',
  RateLimit: 'RATE_LIMIT',
  TransactionsLimit: 'TRANSACTIONS_LIMIT',
} as const;
export type PlaidRateLimitErrorCodes = ValueOf<typeof PlaidRateLimitErrorCodes>;

export const PlaidOAuthErrorCodes = {
  IncorrectOauthNonce: 'INCORRECT_OAUTH_NONCE',
  IncorrectLinkToken: 'INCORRECT_LINK_TOKEN',
  OauthStateIdAlreadyProcessed: 'OAUTH_STATE_ID_ALREADY_PROCESSED',
  OauthStateIdNotFound: 'OAUTH_STATE_ID_NOT_FOUND',
} as const;
export type PlaidOAuthErrorCodes = ValueOf<typeof PlaidOAuthErrorCodes>;

export const PlaidLinkWebErrorCodes = {
  LinkInstitutionPoorHealthError: 'institution-poor-health-error',
  LinkOauthError: 'oauth-error',
} as const;
export type PlaidLinkWebErrorCodes = ValueOf<typeof PlaidLinkWebErrorCodes>;
