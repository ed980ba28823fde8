export { AccountStatus } from '#/contracts/accounts/accountStatus';
export {
  ChargebeeEnvironment,
  FundSourceType,
  FundsSnapshotProvider,
} from '#/contracts/accounts/accounts';
export { CheckStatus, RiskCategory } from '#/contracts/accounts/compliance';
export {
  IdentityDocumentType,
  isIdentityDocumentType,
} from '#/contracts/accounts/identityDocuments';
export {
  ApplicantRole,
  ApplicantType,
  OnboardingFlow,
  OwnershipType,
  VerificationProvider,
} from '#/contracts/accounts/onboarding';
export { TaxIdType } from '#/contracts/accounts/users';
export { BalancePaymentRejectionReason } from '#/contracts/balances/balancePayments';
export { BalanceType } from '#/contracts/balances/balanceType';
export {
  AccountHolderType,
  BalancePaymentSyncContexts,
  LowBalanceAlertType,
} from '#/contracts/balances/balances';
export { CardStatus } from '#/contracts/cards/commonCardStatus';
export { DigitalWalletProvider, DigitalWalletTokenStatus } from '#/contracts/cards/digitalWallets';
export {
  CardDeliveryProvider,
  CardFulfillmentProvider,
  DeliveryAddressType,
} from '#/contracts/cards/physicalCards';
export {
  AccountSpawnableEventNames,
  AccountsSpawnerEventNames,
  EventNames,
  UserSpawnableEventNames,
  UsersSpawnerEventNames,
} from '#/contracts/events/eventNames';
export {
  createEventOccurrence,
  createEventOccurrenceStrict,
  createIntegrationEventOccurrence,
  isEventOccurrence,
} from '#/contracts/events/eventOccurrences';
export { eventPayloadSchema } from '#/contracts/events/eventPayloadSchema';
export {
  eventValidatorRegistry,
  testEventValidatorRegistry,
} from '#/contracts/events/eventValidatorRegistry';
export { ExpenseFieldType, FieldSuggestionScope } from '#/contracts/expenseFields/expenseFields';
export { ExpensePaymentType } from '#/contracts/expenses/coreExpensePaymentType';
export { AttachmentType, ExpenseUpdateSource } from '#/contracts/expenses/expenses';
export { TaxRateSource } from '#/contracts/expenses/taxRates';
export { DataFormat, ExportTargetType, ExportType } from '#/contracts/exports/Export';
export { FileType } from '#/contracts/exports/commonFileType';
export {
  FailedEventStatus,
  FileFormat,
  PeriodProgressReportType,
  PeriodType,
  TemplateId,
} from '#/contracts/exports/exports';
export { Currency } from '#/contracts/general/currencies';
export { FrequencyType } from '#/contracts/general/frequencies';
export { Language } from '#/contracts/general/languages';
export { Region } from '#/contracts/general/regions';
export { UserMessageType } from '#/contracts/inbox/commonUserMessageType';
export {
  BankAccountType,
  BankAccountsPaymentScheme,
  PaymentSourceType,
} from '#/contracts/payments/paymentSources';
export { Provider } from '#/contracts/payments/providers';
export { PerDiemRuleType } from '#/contracts/perDiem/perDiemRuleType';
export { SubscriptionSuggestionStatus } from '#/contracts/subscriptions/subscriptionSuggestions';
export {
  SupplierBuiltInField,
  SupplierExpenseFieldType,
  SupplierLookupStatus,
} from '#/contracts/suppliers/supplierFields';
export { TransferRequestType } from '#/contracts/transfers/TransferRequests';
export {
  TransactionStatus,
  TransactionSyncContexts,
  TransactionType,
} from '#/contracts/transfers/transactions';
export { TransferType } from '#/contracts/transfers/transfers';
export { WebhookApplication } from '#/contracts/webhooks/commonWebhookApplication';
export { WebhookApplicationType } from '#/contracts/webhooks/webhookContracts';
export * as PushNotifications from '#/contracts/notifications/PushNotifications';
