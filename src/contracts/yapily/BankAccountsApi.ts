import type { ValueOf } from '#/contracts/ValueOf';

export const AccountBalanceType = {
  Authorized: 'AUTHORISED',
  ClosingAvailable: 'CLOSING_AVAILABLE',
  ClosingBooked: 'CLOSING_BOOKED',
  ClosingCleared: 'CLOSING_CLEARED',
  Expected: 'EXPECTED',
  ForwardAvailable: 'FORWARD_AVAILABLE',
  Information: 'INFORMATION',
  InterimAvailable: 'INTERIM_AVAILABLE',
  InterimBooked: 'INTERIM_BOOKED',
  InterimCleared: 'INTERIM_CLEARED',
  OpeningAvailable: 'OPENING_AVAILABLE',
  OpeningBooked: 'OPENING_BOOKED',
  OpeningCleared: 'OPENING_CLEARED',
  Other: 'OTHER',
  PreviouslyClosedBooked: 'PREVIOUSLY_CLOSED_BOOKED',
  Unknown: 'UNKNOWN',
} as const;
export type AccountBalanceType = ValueOf<typeof AccountBalanceType>;

export const CreditLineType = {
  Available: 'AVAILABLE',
  Credit: 'CREDIT',
  Emergency: 'EMERGENCY',
  PreAgreed: 'PRE_AGREED',
  Temporary: 'TEMPORARY',
  Other: 'OTHER',
  Unknown: 'UNKNOWN',
} as const;
export type CreditLineType = ValueOf<typeof CreditLineType>;

export const UsageType = {
  Personal: 'PERSONAL',
  Business: 'BUSINESS',
  Other: 'OTHER',
  Unknown: 'UNKNOWN',
  NotProvided: 'NOT_PROVIDED',
} as const;
export type UsageType = ValueOf<typeof UsageType>;

export const AccountType = {
  CashTrading: 'CASH_TRADING',
  CashIncome: 'CASH_INCOME',
  CashPayment: 'CASH_PAYMENT',
  ChargeCard: 'CHARGE_CARD',
  Charges: 'CHARGES',
  Commission: 'COMMISSION',
  CreditCard: 'CREDIT_CARD',
  Current: 'CURRENT',
  EMoney: 'E_MONEY',
  LimitedLiquiditySavingsAccount: 'LIMITED_LIQUIDITY_SAVINGS_ACCOUNT',
  Loan: 'LOAN',
  MarginalLending: 'MARGINAL_LENDING',
  MoneyMarket: 'MONEY_MARKET',
  Mortgage: 'MORTGAGE',
  NonResidentExternal: 'NON_RESIDENT_EXTERNAL',
  Other: 'OTHER',
  Overdraft: 'OVERDRAFT',
  OvernightDeposit: 'OVERNIGHT_DEPOSIT',
  PrepaidCard: 'PREPAID_CARD',
  Salary: 'SALARY',
  Savings: 'SAVINGS',
  Settlement: 'SETTLEMENT',
  Tax: 'TAX',
  Unknown: 'UNKNOWN',
} as const;
export type AccountType = ValueOf<typeof AccountType>;
