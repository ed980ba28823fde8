import type { ValueOf } from '#/contracts/ValueOf';

export const WebhookApplication = {
  Datev: 'datev',
  TravelPerk: 'travelperk',
  QBOIntegration: 'qboIntegration',
  Xero: 'xero',
  Custom: 'custom',
  Netsuite: 'netsuite',
  SixtyDias: 'sixtyDias',
  Exact: 'exact',
  MicrosoftDynamicsFinanceAndOperations: 'microsoftDynamicsFinanceAndOperations',
  MicrosoftDynamicsBusinessCentral: 'microsoftDynamicsBusinessCentral',
  Wise: 'wise',
  Amex: 'amex',
  MergeDev: 'mergeDev',
} as const;
export type WebhookApplication = ValueOf<typeof WebhookApplication>;

export const WebhookApplicationTitlesLong = {
  [WebhookApplication.Xero]: 'Xero',
  [WebhookApplication.TravelPerk]: 'TravelPerk',
  [WebhookApplication.QBOIntegration]: 'QuickBooks Online',
  [WebhookApplication.Datev]: 'DATEV',
  [WebhookApplication.MicrosoftDynamicsFinanceAndOperations]: 'MS Dynamics Finance & Operations',
  [WebhookApplication.MicrosoftDynamicsBusinessCentral]: 'MS Dynamics Business Central',
  [WebhookApplication.Netsuite]: 'NetSuite',
  [WebhookApplication.SixtyDias]: '60dias',
  [WebhookApplication.Exact]: 'Exact Online',
  [WebhookApplication.Wise]: 'Wise',
  [WebhookApplication.Amex]: 'American Express',
  [WebhookApplication.MergeDev]: 'Merge Dev',
  [WebhookApplication.Custom]: 'Custom Integration',
} as const satisfies Record<WebhookApplication, string>;

export const WebhookApplicationTitlesShort = {
  [WebhookApplication.Xero]: 'Xero',
  [WebhookApplication.TravelPerk]: 'TravelPerk',
  [WebhookApplication.QBOIntegration]: 'QuickBooks',
  [WebhookApplication.Datev]: 'DATEV',
  [WebhookApplication.MicrosoftDynamicsFinanceAndOperations]: 'Finance & Operations',
  [WebhookApplication.MicrosoftDynamicsBusinessCentral]: 'Business Central',
  [WebhookApplication.Netsuite]: 'NetSuite',
  [WebhookApplication.SixtyDias]: '60dias',
  [WebhookApplication.Exact]: 'Exact',
  [WebhookApplication.Wise]: 'Wise',
  [WebhookApplication.Amex]: 'American Express',
  [WebhookApplication.MergeDev]: 'Merge Dev',
  [WebhookApplication.Custom]: 'Custom',
} as const satisfies Record<WebhookApplication, string>;

export const WebhookApplicationType = {
  Accounting: 'accounting',
  Other: 'other',
  CardLinking: 'card_linking',
  HRIS: 'hris',
} as const;
export type WebhookApplicationType = ValueOf<typeof WebhookApplicationType>;

export const WebhookAction = {
  Initialize: 'initialize',
  ApiKeySet: 'api-key-set',
  BankAccountsSynchronize: 'bank-accounts-synchronize',
  ChartOfAccountSynchronize: 'chart-of-accounts-synchronize',
  TaxRatesSynchronize: 'tax-rates-synchronize',
  ExternalCustomFieldsSynchronize: 'external-custom-fields-synchronize',
  ExternalTeamsSynchronize: 'external-teams-synchronize',
  SuppliersSynchronize: 'suppliers-synchronize',
  ExpenseExport: 'expense-export',
  ExpenseDelete: 'expense-delete',
  BankStatementExport: 'bank-statement-export',
  TransferExport: 'transfer-export',
  Disconnect: 'disconnect',
  ConfigUpdate: 'config-update',
  ConfigGet: 'config-get',
  ConfigGetOptions: 'config-get-options',
  TransfersExport: 'transfers-export',
} as const;
export type WebhookAction = ValueOf<typeof WebhookAction>;

export const ALLOWED_ACTIONS_BY_APP: Record<WebhookApplication, readonly WebhookAction[]> = {
  [WebhookApplication.Custom]: Object.values(WebhookAction),
  [WebhookApplication.Datev]: Object.values(WebhookAction),
  [WebhookApplication.Exact]: Object.values(WebhookAction),
  [WebhookApplication.Netsuite]: Object.values(WebhookAction),
  [WebhookApplication.QBOIntegration]: Object.values(WebhookAction),
  [WebhookApplication.SixtyDias]: [
    WebhookAction.ApiKeySet,
    WebhookAction.Disconnect,
    WebhookAction.ExpenseExport,
  ],
  [WebhookApplication.TravelPerk]: [WebhookAction.ApiKeySet, WebhookAction.Disconnect],
  [WebhookApplication.Xero]: Object.values(WebhookAction),
  [WebhookApplication.MicrosoftDynamicsFinanceAndOperations]: Object.values(WebhookAction),
  [WebhookApplication.MicrosoftDynamicsBusinessCentral]: Object.values(WebhookAction),
  [WebhookApplication.Wise]: [WebhookAction.Disconnect],
  [WebhookApplication.MergeDev]: [WebhookAction.Disconnect],
  [WebhookApplication.Amex]: [WebhookAction.Disconnect],
};

export const WebhookEventType = {
  ExpenseCreated: 'expense.created',
  ExpenseReviewed: 'expense.reviewed',
  ExpenseApproved: 'expense.approved',
  ExpenseDeleted: 'expense.deleted',
  ExpensePaymentDetailsUpdated: 'expense.payment-details.updated',
  PaymentAuthorized: 'payment.authorized',
  PaymentReverted: 'payment.reverted',
  PaymentSettled: 'payment.settled',
  PaymentFailed: 'payment.failed',
  DepositReceived: 'deposit.received',
  SupplierCreated: 'supplier.created',
  SupplierUpdated: 'supplier.updated',
} as const;
export type WebhookEventType = ValueOf<typeof WebhookEventType>;

export const WebhookInvocationStatus = {
  Pending: 'pending',
  Failed: 'failed',
  Success: 'success',
} as const;
export type WebhookInvocationStatus = ValueOf<typeof WebhookInvocationStatus>;

export const WebhookInvocationDataType = {
  Expense: 'expense',
  Transfer: 'transfer',
} as const;
export type WebhookInvocationDataType = ValueOf<typeof WebhookInvocationDataType>;

export const WebhookConnectionMessage = {
  TokenInvalid: 'token_invalid',
  TokenExpired: 'token_expired',
  DisconnectedRemotely: 'disconnected_remotely',
  DisconnectedManually: 'disconnected_manually',
  InvalidConfiguration: 'invalid_configuration',
  ConnectionPending: 'connection_pending',
  VerificationPending: 'verification_pending',
} as const;
export type WebhookConnectionMessage = ValueOf<typeof WebhookConnectionMessage>;

export const WebhookSubscriptionStatus = {
  Active: 'active',
  DeactivatedByCorvane: 'deactivated_by_corvane',
  DeactivatedByUser: 'deactivated_by_user',
} as const;
export type WebhookSubscriptionStatus = ValueOf<typeof WebhookSubscriptionStatus>;

export const WebhookSubscriptionErrorCode = {
  InvalidCallbackUrl: 'invalid_callback_url',
  InvalidEventType: 'invalid_event_type',
  DuplicateSubscription: 'duplicate_webhook_subscription',
} as const;
export type WebhookSubscriptionErrorCode = ValueOf<typeof WebhookSubscriptionErrorCode>;
