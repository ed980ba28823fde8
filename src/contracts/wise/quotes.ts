import type { ValueOf } from '#/contracts/ValueOf';

export { WiseCurrency } from '#/contracts/general/currencies';

export const WiseQuoteStatus = {
  Pending: 'pending',
  Accepted: 'accepted',
  Funded: 'funded',
  Expired: 'expired',
} as const;
export type WiseQuoteStatus = ValueOf<typeof WiseQuoteStatus>;

export const WiseQuoteProvidedAmountType = {
  Source: 'source',
  Target: 'target',
} as const;
export type WiseQuoteProvidedAmountType = ValueOf<typeof WiseQuoteProvidedAmountType>;

export const WiseQuoteNoticeType = {
  Warning: 'warning',
  Info: 'info',
  Blocked: 'blocked',
} as const;
export type WiseQuoteNoticeType = ValueOf<typeof WiseQuoteNoticeType>;

export const WiseQuotePayInOutType = {
  BankTransfer: 'bank_transfer',
  Balance: 'balance',
  Swift: 'swift',
  SwiftOur: 'swift_our',
  Interac: 'interac',
  Debit: 'debit',
  Credit: 'credit',
  TrustedPreFundBulk: 'trusted_pre_fund_bulk',
  TrustedBulkSettlement: 'trusted_bulk_settlement',
  Pisp: 'pisp',
  VisaDebitOrPrepaid: 'visa_debit_or_prepaid',
  InternationalDebit: 'international_debit',
  McBusinessDebit: 'mc_business_debit',
  McBusinessCredit: 'mc_business_credit',
  McDebitOrPrepaid: 'mc_debit_or_prepaid',
  McCredit: 'mc_credit',
  Card: 'card',
  Maestro: 'maestro',
  VisaBusinessCredit: 'visa_business_credit',
  VisaBusinessDebit: 'visa_business_debit',
  ApplePay: 'apple_pay',
  InternationalCredit: 'international_credit',
  VisaCredit: 'visa_credit',
  GooglePay: 'google_pay',
} as const;
export type WiseQuotePayInOutType = ValueOf<typeof WiseQuotePayInOutType>;

export const WiseQuotePriceItemType = {
  Total: 'total',
  Fee: 'fee',
  TransferWise: 'transferwise',
  Discount: 'discount',
} as const;
export type WiseQuotePriceItemType = ValueOf<typeof WiseQuotePriceItemType>;
