export { ResetAccountErrorCode, SupportedGroupFields } from '#/contracts/accounts/accounts';
export {
  BalancePaymentMonitoringAction,
  RiskCategory,
  RiskCategoryQuarantineAll,
} from '#/contracts/accounts/compliance';
export {
  CardStatusChangedReason,
  LimitUpdatedReason,
} from '#/contracts/auditLogs/cardAuditReasons';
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
  AccountHolderType,
  BalanceAlertType,
  BalanceRequestStatus,
  BalanceStatus,
} from '#/contracts/balances/balances';
export { CardReissueErrorCode, ResetCardPinErrorCode } from '#/contracts/cards/cardErrors';
export {
  CardRequestErrors,
  CardRequestInternalErrors,
  CardRequestType,
  CardWorkflowAction,
  FundRequestStatus,
  RequestErrorType,
} from '#/contracts/cards/cardRequests';
export {
  ACCOUNT_CARD_STATUSES,
  ALL_CARD_STATUSES,
  CardStatus,
  USER_CARD_STATUSES,
} from '#/contracts/cards/cardStatus';
export { CardStyle } from '#/contracts/cards/cardStyle';
export { CardType, GetCardsQueryParamsOrderField } from '#/contracts/cards/cards';
export { DigitalWalletProvider, DigitalWalletTokenStatus } from '#/contracts/cards/digitalWallets';
export {
  CustomFieldPermission,
  CustomFieldSuggestionSource,
  CustomFieldType,
} from '#/contracts/expenseFields/CustomFieldsV2';
export {
  BUILT_IN_SUGGESTED_FIELDS,
  BuiltInExpenseField,
  DefaultValueType,
  ExistingStrategies,
  ExpenseFieldModifierType,
  ExpenseFieldType,
  ExpenseFieldsDefaultConfigurationField,
  ExpenseFieldsType,
  FieldSuggestionScope,
  SuggestionsStrategy,
} from '#/contracts/expenseFields/expenseFields';
export { ExpenseStatus as ReportExpenseStatus } from '#/contracts/expenses/Report';
export { ExpensePaymentType } from '#/contracts/expenses/coreExpensePaymentType';
export {
  AddExpenseToSubscriptionErrorCodes,
  CreateExpenseErrorCode,
  CreateExpenseMileageErrorCode,
  CreateExpensePerDiemErrorCode,
  ErrorType,
  ExpenseMarkAsPaidErrorCode,
  ExpenseNotificationCreateError,
  ExpenseNotificationType,
  ExpensePaymentDetailsConfirmErrorCode,
  ExpensesArchiveErrorCode,
  ExpensesCanPayErrorCode,
  OnPaidErrorCodes,
  UpdateExpenseMileageErrorCode,
  UpsertExpensePerDiemErrorCode,
} from '#/contracts/expenses/expenseErrorCodes';
export {
  PaymentExecutionType,
  PaymentStatusType,
  PaymentType,
  ReimbursablePaymentReferenceType,
  SCHEDULED_PAYMENT_EXECUTION_TYPES,
} from '#/contracts/expenses/expensePayments';
export {
  ExpenseWorkflowStepType,
  ExpenseWorkflowStepTypeV2,
} from '#/contracts/expenses/expenseWorkflowSteps';
export {
  AttachmentType,
  EntityType,
  ExpenseHashAlgorithm,
  ExpenseStatus,
  FxRateProvider,
} from '#/contracts/expenses/expenses';
export { TaxRateErrorCode, TaxRateSource } from '#/contracts/expenses/taxRates';
export { ImportMethod } from '#/contracts/exports/importMethods';
export { Currency } from '#/contracts/general/currencies';
export {
  BulkExternalPaymentCreateErrorCode,
  ExternalPaymentCreateErrorCode,
} from '#/contracts/payments/externalPaymentErrorCodes';
export {
  BulkExternalPaymentStatus,
  ExternalPaymentFailureType,
  ExternalPaymentNocReason,
  ExternalPaymentNotificationType,
  ExternalPaymentRejectionReason,
  ExternalPaymentReturnReason,
  ExternalPaymentStatus,
  SUPPORTED_EXTERNAL_EXPENSE_PAYMENT_PROVIDERS,
  isExternalExpensePaymentType,
} from '#/contracts/payments/externalPayments';
export {
  BankAccountType,
  BankAccountsPaymentScheme,
  PaymentSourceType,
} from '#/contracts/payments/paymentSources';
export { PaymentIntermediary, Provider } from '#/contracts/payments/providers';
export { GetTotalMileageDistanceErrors } from '#/contracts/mileage/totalDistance';
export { PerDiemRuleType } from '#/contracts/perDiem/perDiemRuleType';
export { RequestApprovalMode, RequestApprovalType } from '#/contracts/requests/approvals';
export {
  ExpenseApprovalRequestStatus,
  ExpenseRequestErrorType,
  ExpenseWorkflowAction,
  ExpenseWorkflowPolicyMode,
  ExpenseWorkflowPolicyType,
  IExpenseWorkflowPOType,
} from '#/contracts/requests/expenseApprovals';
export { RequestStatus } from '#/contracts/requests/requestStatus';
export {
  SupplierExpenseBuiltInField,
  SupplierExpenseFieldType,
} from '#/contracts/suppliers/supplierFields';
export {
  ThreeDSChallengeTransactionType,
  ThreeDsChallengeAuthenticationType,
} from '#/contracts/threeDs/threeDsChallenges';
export {
  TransferInitiator,
  TransferRequestStatus,
  TransferRequestType,
} from '#/contracts/transfers/TransferRequests';
export {
  BankStatementLineType,
  CashbackErrorCode,
  TransactionStatus,
} from '#/contracts/transfers/transactions';
export {
  GetScheduledPaymentsTotalAmountErrors,
  TransferStatus,
} from '#/contracts/transfers/transfers';
export {
  UserBankAccountCreateOrUpdateErrorCode,
  UserBankAccountDeleteErrorCode,
} from '#/contracts/transfers/userBankAccounts';
export { WebhookExportDataType, WebhookExportStatus } from '#/contracts/webhooks/WebhookExports';
export { WebhookApplication, WebhookApplicationType } from '#/contracts/webhooks/webhookContracts';
export * as AuditLogs from '#/contracts/auditLogs/AuditLogs';
export * as ExternalPaymentsErrorCodes from '#/contracts/payments/ExternalPaymentsErrorCodes';
export * as FilterSegmentsTypes from '#/contracts/filters/FilterSegmentsTypes';
export * as PurchaseOrders from '#/contracts/purchaseOrders/CorePurchaseOrders';
export * as Report from '#/contracts/expenses/Report';
export * as Subscriptions from '#/contracts/subscriptions/CoreSubscriptions';
export * as AccountClosingInfo from '#/contracts/RecordsOnly';
export * as ExpenseReport from '#/contracts/RecordsOnly';
export * as ExpenseValidations from '#/contracts/RecordsOnly';
export * as LinkedCardsFundingSources from '#/contracts/RecordsOnly';
export * as SubscriptionSuggestions from '#/contracts/RecordsOnly';
export * as TeamCards from '#/contracts/RecordsOnly';
export * as TransactionReport from '#/contracts/RecordsOnly';
export * as SpendPolicies from '#/contracts/cards/SpendPolicies';
