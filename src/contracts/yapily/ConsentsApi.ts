import type { ValueOf } from '#/contracts/ValueOf';

export { FeatureScope } from '#/contracts/yapily/featureScopes';

export const AuthorizationStatus = {
  Authorized: 'AUTHORIZED',
  AwaitingAuthorization: 'AWAITING_AUTHORIZATION',
  AwaitingDecoupledAuthorization: 'AWAITING_DECOUPLED_AUTHORIZATION',
  AwaitingDecoupledPreAuthorization: 'AWAITING_DECOUPLED_PRE_AUTHORIZATION',
  AwaitingFurtherAuthorization: 'AWAITING_FURTHER_AUTHORIZATION',
  AwaitingPreAuthorization: 'AWAITING_PRE_AUTHORIZATION',
  AwaitingReAuthorization: 'AWAITING_RE_AUTHORIZATION',
  AwaitingSCACode: 'AWAITING_SCA_CODE',
  AwaitingSCAMethod: 'AWAITING_SCA_METHOD',
  Consumed: 'CONSUMED',
  Expired: 'EXPIRED',
  Failed: 'FAILED',
  Invalid: 'INVALID',
  PreAuthorized: 'PRE_AUTHORIZED',
  Rejected: 'REJECTED',
  Revoked: 'REVOKED',
  Unknown: 'UNKNOWN',
} as const;
export type AuthorizationStatus = ValueOf<typeof AuthorizationStatus>;

export const ConsentType = {
  Account: 'account',
  Payment: 'payment',
} as const;
export type ConsentType = ValueOf<typeof ConsentType>;

export const AuthorizationError = {
  AccessDenied: 'access_denied',
  UserCancelled: 'user_cancelled',
  LoginRequired: 'login_required',
  AccountSelectionRequired: 'account_selection_required',
  InteractionRequired: 'interaction_required',
  InvalidGrant: 'invalid_grant',
  ConsentRequired: 'consent_required',
  ServerError: 'server_error',
  TemporarilyUnavailable: 'temporarily_unavailable',
  RequestNotSupported: 'request_not_supported',
  RequestUriNotSupported: 'request_uri_not_supported',
  InstitutionServerError: 'institution_server_error',
  InvalidRequest: 'invalid_request',
  RegistrationNotSupported: 'registration_not_supported',
  UnauthorizedClient: 'unauthorized_client',
  UnsupportedGrantType: 'unsupported_grant_type',
  InvalidScope: 'invalid_scope',
  ConfigurationError: 'configuration_error',
  InvalidClient: 'invalid_client',
  UncategorizedError: 'uncategorized_error',
} as const;
export type AuthorizationError = ValueOf<typeof AuthorizationError>;

export const AuthorizationErrorSource = {
  User: 'user',
  Institution: 'institution',
} as const;
export type AuthorizationErrorSource = ValueOf<typeof AuthorizationErrorSource>;

export const YapilyApiErrorType = {
  Institution: 'institution',
  Yapily: 'yapily',
} as const;
export type YapilyApiErrorType = ValueOf<typeof YapilyApiErrorType>;

export const ConsentUpdateErrors = {
  MissingConsentTokenOrErrors: 'missing_consent_token_or_errors',
  ConsentNotFound: 'consent_not_found',
} as const;
export type ConsentUpdateErrors = ValueOf<typeof ConsentUpdateErrors>;
