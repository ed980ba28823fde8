export {
  AccountDocumentType,
  ApiKeyErrorCode,
  ChangeEmailError,
  ConsentType,
  OnboardingStep,
  StepStatus,
} from '#/contracts/accounts/accountContracts';
export { AccountStatus } from '#/contracts/accounts/accountStatus';
export {
  DefaultPaymentExecutionType,
  FundSchemeType,
  FundSourceType,
} from '#/contracts/accounts/accounts';
export { ComplianceZone } from '#/contracts/accounts/compliance';
export { IGroupDataMigrationState, InheritanceType } from '#/contracts/accounts/groupInheritance';
export {
  ApplicantRole,
  ApplicantType,
  EmiCompanyType,
  OnboardingFlow,
  OwnershipType,
  VerificationProvider,
} from '#/contracts/accounts/onboarding';
export { Role } from '#/contracts/accounts/roles';
export {
  AccountCreateError,
  AccountFlagType,
  EditGroupRolesMemberErrorCodes,
  InviteMembersToGroupErrorCodes,
  MarketingAttributes,
  UserStatus,
} from '#/contracts/accounts/userContracts';
export { InsuranceType, TaxIdType, VacationStatus } from '#/contracts/accounts/users';
export {
  BalancePaymentCreateErrorCode,
  BalanceWithdrawalRequestConfirmationErrorCode,
  BalanceWithdrawalRequestCreateErrorCode,
  BulkBalancePaymentCreateErrorCode,
} from '#/contracts/balances/balanceErrorCodes';
export {
  BalancePaymentRejectionReason,
  BalancePaymentStatus,
  BulkBalancePaymentStatus,
} from '#/contracts/balances/balancePayments';
export { BalanceType } from '#/contracts/balances/balanceType';
export {
  BalanceAlertType,
  BalanceRequestStatus,
  BalanceStatus,
} from '#/contracts/balances/balances';
export { CreateCardErrors } from '#/contracts/cards/cardErrors';
export {
  CardRequestErrors,
  CardRequestInternalErrors,
  CardRequestType,
  CardWorkflowAction,
  FundRequestStatus,
  RequestErrorType,
} from '#/contracts/cards/cardRequests';
export {
  AccountCardStatus,
  CardStatus,
  CardStatusFilter,
  UserCardStatus,
} from '#/contracts/cards/cardStatus';
export { CARD_LIMIT_MAX_VALUE, CARD_LIMIT_MIN_VALUE, CardType } from '#/contracts/cards/cards';
export {
  DigitalWalletDeviceType,
  DigitalWalletProvider,
  DigitalWalletProvisionErrorCode,
  DigitalWalletTokenStatus,
} from '#/contracts/cards/digitalWallets';
export {
  isCardManagedByCorvane,
  mapCorvaneCardToGenericCard,
  mapLinkedCardToGenericCard,
} from '#/contracts/cards/genericCard';
export { DocumentRotationDirection, DocumentType } from '#/contracts/documents/documentTypes';
export { LineItemFieldKeyMap, TokenField } from '#/contracts/documents/extraction';
export {
  AddExpenseToSubscriptionErrorCodes,
  ExpenseBulkReviewErrorCode,
  ExpenseImportError,
  ExpensePaymentDetailsConfirmErrorCode,
  ExpensesArchiveErrorCode,
  ExpensesCanPayErrorCode,
  UpdateExpenseErrorCodes,
} from '#/contracts/expenses/expenseErrorCodes';
export { ExpenseRequestErrorType } from '#/contracts/expenses/expenseRequestErrorType';
export {
  PaymentExecutionType,
  PaymentStatusType,
  ReimbursablePaymentReferenceType,
} from '#/contracts/expenses/expensePayments';
export {
  ExpenseWorkflowStepType,
  ExpenseWorkflowStepTypeV2,
} from '#/contracts/expenses/expenseWorkflowSteps';
export {
  AttachmentType,
  EntityType,
  ExpenseErrorType,
  ExpensePaymentType,
  ExpenseStatus,
  FxRateProvider,
} from '#/contracts/expenses/expenses';
export { TaxRateErrorCode, TaxRateSource } from '#/contracts/expenses/taxRates';
export { DataFormat } from '#/contracts/exports/Export';
export { Currency } from '#/contracts/general/currencies';
export { FrequencyType } from '#/contracts/general/frequencies';
export { Language } from '#/contracts/general/languages';
export {
  LinkedCardFundingSourceEnrollmentStatus,
  SseLiveFeedAccountsAuthErrors,
  SseLiveFeedAccountsErrors,
  SsePayloadName,
} from '#/contracts/inbox/liveFeed';
export {
  MailboxType,
  TriageEmailProcessorDeviceType,
  TriageEmailRequestStatus,
} from '#/contracts/inbox/triageEmails';
export {
  BulkExternalPaymentConfirmErrorCodes,
  BulkExternalPaymentCreateErrorCode,
  BulkExternalPaymentRejectErrorCodes,
  ExternalPaymentConfirmErrorCode,
  ExternalPaymentCreateErrorCode,
  ExternalPaymentRejectErrorCode,
} from '#/contracts/payments/externalPaymentErrorCodes';
export {
  BulkExternalPaymentStatus,
  ExternalPaymentRejectionReason,
  ExternalPaymentStatus,
} from '#/contracts/payments/externalPayments';
export {
  BankAccountType,
  BankAccountsPaymentScheme,
  PaymentSourceType,
} from '#/contracts/payments/paymentSources';
export {
  ExternalPaymentProviderKeys,
  PaymentProviderKeys,
  ProtectedPaymentProviders,
} from '#/contracts/payments/providers';
export { RequestPathsFactory } from '#/contracts/payments/sepaPaymentPaths';
export { PerDiemRuleType } from '#/contracts/perDiem/perDiemRuleType';
export { RequestApprovalType } from '#/contracts/requests/approvals';
export {
  ExpenseApprovalRequestStatus,
  ExpenseWorkflowPolicyType,
} from '#/contracts/requests/expenseApprovals';
export { RequestStatus } from '#/contracts/requests/requestStatus';
export { TransactionStatus } from '#/contracts/transfers/transactions';
export {
  UserBankAccountCreateOrUpdateErrorCode,
  UserBankAccountDeleteErrorCode,
} from '#/contracts/transfers/userBankAccounts';
export * as AuditLogs from '#/contracts/auditLogs/AuditLogs';
export * as CustomFieldsV2 from '#/contracts/expenseFields/CustomFieldsV2';
export * as Export from '#/contracts/exports/Export';
export * as FilterSegmentsTypes from '#/contracts/filters/FilterSegmentsTypes';
export * as Mileage from '#/contracts/mileage/Mileage';
export * as PerDiem from '#/contracts/perDiem/PerDiem';
export * as PurchaseOrders from '#/contracts/purchaseOrders/PurchaseOrders';
export * as SepaPayments from '#/contracts/payments/SepaPayments';
export * as SpendPolicies from '#/contracts/cards/SpendPolicies';
export * as Subscriptions from '#/contracts/subscriptions/Subscriptions';
export * as SupplierManagement from '#/contracts/suppliers/SupplierManagement';
export * as TransferRequests from '#/contracts/transfers/TransferRequests';
export * as UserMessages from '#/contracts/inbox/UserMessages';
export * as WebhookExports from '#/contracts/webhooks/WebhookExports';
export * as Webhooks from '#/contracts/webhooks/Webhooks';
export * as Amex from '#/contracts/cards/Amex';
export * as Analytics from '#/contracts/RecordsOnly';
export * as Authentication from '#/contracts/RecordsOnly';
export * as Figo from '#/contracts/RecordsOnly';
export * as FundsSnapshots from '#/contracts/RecordsOnly';
export * as MerchantsApi from '#/contracts/RecordsOnly';
export * as SubscriptionSuggestions from '#/contracts/RecordsOnly';
export * as Tasks from '#/contracts/RecordsOnly';
export * as TeamCards from '#/contracts/RecordsOnly';
