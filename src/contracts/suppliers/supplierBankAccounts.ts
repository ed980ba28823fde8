export { Currency, WiseCurrency } from '#/contracts/general/currencies';
export { BankAccountsPaymentScheme, BankAccountType } from '#/contracts/payments/paymentSources';
