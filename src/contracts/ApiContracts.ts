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
  BalancePaymentConfirmRejectErrorCode,
  BalancePaymentCreateErrorCode,
  BalanceWithdrawalRequestConfirmationErrorCode,
  BalanceWithdrawalRequestCreateErrorCode,
  BulkBalancePaymentConfirmRejectErrorCode,
  BulkBalancePaymentCreateErrorCode,
} from '#/contracts/balances/balanceErrorCodes';
export {
  BalancePaymentRejectionReason,
  BalancePaymentStatus,
  BulkBalancePaymentStatus,
} from '#/contracts/balances/balancePayments';
export {
  BalanceWithdrawalRequestRejectionReason,
  BalanceWithdrawalRequestStatus,
} from '#/contracts/balances/balanceWithdrawals';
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
export { ImportMethod } from '#/contracts/exports/importMethods';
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
  ApplicantStatus,
  NotificationChannelTypes,
  ScreeningInformationType,
  VerificationFlow,
} from '#/contracts/onboarding/applicantContracts';
export { BusinessType } from '#/contracts/onboarding/businessTypes';
export { ApplicantDocumentType, DocumentStatus } from '#/contracts/onboarding/documents';
export { IbanRequestPaths } from '#/contracts/payments/ibanPaths';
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
export { GetTotalMileageDistanceErrors } from '#/contracts/mileage/totalDistance';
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
export * as OpenBanking from '#/contracts/openBanking/OpenBanking';
export * as PerDiem from '#/contracts/perDiem/PerDiem';
export * as Plaid from '#/contracts/plaid/Plaid';
export * as PurchaseOrders from '#/contracts/purchaseOrders/PurchaseOrders';
export * as SepaPayments from '#/contracts/payments/SepaPayments';
export * as SpendPolicies from '#/contracts/cards/SpendPolicies';
export * as Subscriptions from '#/contracts/subscriptions/Subscriptions';
export * as SupplierLookup from '#/contracts/suppliers/SupplierLookup';
export * as SupplierManagement from '#/contracts/suppliers/SupplierManagement';
export * as TransferRequests from '#/contracts/transfers/TransferRequests';
export * as UserMessages from '#/contracts/inbox/UserMessages';
export * as WebhookExports from '#/contracts/webhooks/WebhookExports';
export * as Webhooks from '#/contracts/webhooks/Webhooks';
export * as Wise from '#/contracts/wise/Wise';
export * as Yapily from '#/contracts/yapily/Yapily';
export * as Amex from '#/contracts/cards/Amex';
export * as AddressValidation from '#/contracts/RecordsOnly';
export * as Analytics from '#/contracts/RecordsOnly';
export * as Authentication from '#/contracts/RecordsOnly';
export * as ExpenseValidations from '#/contracts/RecordsOnly';
export * as Figo from '#/contracts/RecordsOnly';
export * as Files from '#/contracts/RecordsOnly';
export * as FundsSnapshots from '#/contracts/RecordsOnly';
export * as LinkedCardFundingSources from '#/contracts/RecordsOnly';
export * as MerchantsApi from '#/contracts/RecordsOnly';
export * as Reports from '#/contracts/RecordsOnly';
export * as SubscriptionSuggestions from '#/contracts/RecordsOnly';
export * as Tasks from '#/contracts/RecordsOnly';
export * as TeamCards from '#/contracts/RecordsOnly';
export * as WorkflowBuilder from '#/contracts/RecordsOnly';
export * as WorkflowFallbacks from '#/contracts/RecordsOnly';
