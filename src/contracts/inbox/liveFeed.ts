/*
 * Names the payloads of the live feed, which arrive as server-sent events, along with the error
 * codes and the enrollment outcomes that belong to it. Each set is a constant object with a union
 * type of the same name, so code can compare against the constant and use the type in signatures.
 * Payload names are written with hyphens, while the error codes use underscores.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Compare a payload name as a whole, not by its start or end, because some names contain others:
 * 'auth' begins 'auth-accounts', and 'balance-payment-refresh' ends
 * 'bulk-balance-payment-refresh'. The endings also vary between words such as 'refresh', 'updated'
 * and 'completed', so they are no basis for grouping.
 */
export const SsePayloadName = {
  AccountRefresh: 'account-refresh',
  AdditionalKybDocumentsRequested: 'additional-kyb-documents-requested',
  Auth: 'auth',
  AuthAccounts: 'auth-accounts',
  BalancePaymentRefresh: 'balance-payment-refresh',
  BalanceWithdrawalRefresh: 'balance-withdrawal-refresh',
  BalanceRefresh: 'balance-refresh',
  BulkBalancePaymentRefresh: 'bulk-balance-payment-refresh',
  BulkExternalPaymentRefresh: 'bulk-external-payment-refresh',
  CardRefresh: 'card-refresh',
  CardholderRequiredFieldsMissing: 'cardholder-required-fields-missing',
  ExpenseAddedToSubscription: 'expense-added-to-subscription',
  ExpensePersisted: 'expense-persisted',
  ExpenseApprovalUpdated: 'expense-approval-updated',
  ExpenseRemovedFromSubscription: 'expense-removed-from-subscription',
  ExpenseSubscriptionCreated: 'expense-subscription-created',
  ExpenseSubscriptionDeleted: 'expense-subscription-deleted',
  ExpenseSubscriptionSuggestionRefresh: 'expense-subscription-suggestion-refresh',
  ExportFilesReady: 'export-files-ready',
  ExternalPaymentRefresh: 'external-payment-refresh',
  LinkedCardRefresh: 'linked-card-refresh',
  HrisSyncStatusChanged: 'hris-sync-status-changed',
  Ping: 'ping',
  PlaidAccountStatusUpdated: 'plaid-account-status-updated',
  YapilyPaymentUpdated: 'yapily-payment-updated',
  SpendPolicyRefresh: 'spend-policy-refresh',
  TeamCardRefresh: 'team-card-refresh',
  UserMessageRefresh: 'user-message-refresh',
  WiseAccountAuthorizationProcessed: 'wise-account-authorization-processed',
  SuppliersSyncCompleted: 'suppliers-sync-completed',
  SuppliersCustomFieldsSyncCompleted: 'suppliers-custom-fields-sync-completed',
  SupplierUpdated: 'supplier-updated',
  PurchaseOrderUpdated: 'purchase-order-updated',
  LinkedCardFundingSourceEnrollmentStatusReceived:
    'linked-card-funding-source-enrollment-status-received',
} as const;
export type SsePayloadName = ValueOf<typeof SsePayloadName>;

export const SseLiveFeedAccountsErrors = {
  NoAccountsForConnection: 'no_accounts_for_connection',
} as const;
export type SseLiveFeedAccountsErrors = ValueOf<typeof SseLiveFeedAccountsErrors>;

/**
 * Kept as a set of its own, so a value typed with the accounts errors above cannot hold this code,
 * nor the other way round.
 */
export const SseLiveFeedAccountsAuthErrors = {
  NoAccountsForIdentification: 'no_accounts_for_authentication',
} as const;
export type SseLiveFeedAccountsAuthErrors = ValueOf<typeof SseLiveFeedAccountsAuthErrors>;

/**
 * Holds final outcomes only; an enrollment that is still running has no member here.
 */
export const LinkedCardFundingSourceEnrollmentStatus = {
  Success: 'success',
  Failed: 'failed',
} as const;
export type LinkedCardFundingSourceEnrollmentStatus = ValueOf<
  typeof LinkedCardFundingSourceEnrollmentStatus
>;
