export * as BankAccountsApi from '#/contracts/yapily/BankAccountsApi';
export * as ConsentsApi from '#/contracts/yapily/ConsentsApi';
export * as InstitutionsApi from '#/contracts/RecordsOnly';
export * as NotificationsApi from '#/contracts/RecordsOnly';
export * as PaymentsApi from '#/contracts/RecordsOnly';
export * as YapilyApi from '#/contracts/RecordsOnly';
export * as DomesticPaymentExceptionsApi from '#/contracts/RecordsOnly';
export * from '#/contracts/yapily/payments';
