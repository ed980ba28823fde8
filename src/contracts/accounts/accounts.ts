/*
 * Declares the value sets for an account's products, payment timing, billing environment and
 * sources of funds, along with group fields and a reset error. Each set is a constant object with
 * a derived type of the same name.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const CorvaneProduct = {
  DebitCards: 'DebitCards',
  CreditCards: 'CreditCards',
  BankTransfers: 'BankTransfers',
  InternationalPayments: 'InternationalPayments',
} as const;
export type CorvaneProduct = ValueOf<typeof CorvaneProduct>;

export const DefaultPaymentExecutionType = {
  PayNow: 'pay_now',
  ExpenseDueDate: 'expense_due_date',
  ExpenseSpecificDate: 'expense_specific_date',
} as const;
export type DefaultPaymentExecutionType = ValueOf<typeof DefaultPaymentExecutionType>;

/**
 * Upper case here, while OnboardingFlow spells its regions 'us' and 'eu', so comparing the two
 * directly never matches.
 */
export const ChargebeeEnvironment = {
  EU: 'EU',
  US: 'US',
} as const;
export type ChargebeeEnvironment = ValueOf<typeof ChargebeeEnvironment>;

/**
 * 'paynetics' and 'paynetics_lp' are separate providers; an equality check for the first does not
 * cover the second.
 */
export const FundsSnapshotProvider = {
  mor: 'mor',
  paynetics: 'paynetics',
  paynetics_lp: 'paynetics_lp',
  railsbank: 'railsbank',
  emi: 'emi',
  wirecard: 'wirecard',
} as const;
export type FundsSnapshotProvider = ValueOf<typeof FundsSnapshotProvider>;

export const FundSourceType = {
  OrdinaryBusinessActivity: 'OrdinaryBusinessActivity',
  SaleOfCompanyShares: 'SaleOfCompanyShares',
  SaleOfMovingAssets: 'SaleOfMovingAssets',
  SaleOfRealEstate: 'SaleOfRealEstate',
  LoanFromThirdParties: 'LoanFromThirdParties',
  Dividends: 'Dividends',
  Donation: 'Donation',
  Other: 'Other',
} as const;
export type FundSourceType = ValueOf<typeof FundSourceType>;

/**
 * 'Other' is also a FundSourceType value, so the bare string does not show which of the two sets
 * it came from.
 */
export const FundSchemeType = {
  OwnBankAccount: 'OwnBankAccount',
  ThirdPartyPayments: 'ThirdPartyPayments',
  Other: 'Other',
} as const;
export type FundSchemeType = ValueOf<typeof FundSchemeType>;

/**
 * The values are in camel case while the keys start with a capital: ExpenseFields is
 * 'expenseFields'.
 */
export const SupportedGroupFields = {
  Teams: 'teams',
  CustomFields: 'customFields',
  ExpenseCategories: 'expenseCategories',
  ExpenseFields: 'expenseFields',
  ExpenseTypes: 'expenseTypes',
  ExpenseWorkflows: 'expenseWorkflows',
  SpendPolicies: 'spendPolicies',
  TeamSettings: 'teamSettings',
} as const;
export type SupportedGroupFields = ValueOf<typeof SupportedGroupFields>;

export const ResetAccountErrorCode = {
  TemplateSchemaDoesNotExist: 'template_schema_does_not_exist',
} as const;
export type ResetAccountErrorCode = ValueOf<typeof ResetAccountErrorCode>;
