/*
 * Names the schemes, bank account types and sources that a payment can have, each as a constant
 * with a matching type.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * `None` is the string 'none', which is truthy, so test for it by comparison.
 */
export const BankAccountsPaymentScheme = {
  Sepa: 'sepa',
  Bisera: 'bisera',
  FasterPayments: 'faster_payments',
  Ach: 'ach',
  Wise: 'wise',
  None: 'none',
} as const;
export type BankAccountsPaymentScheme = ValueOf<typeof BankAccountsPaymentScheme>;

export const BankAccountType = {
  Checking: 'checking',
  Savings: 'savings',
  GeneralLedger: 'general_ledger',
  Loan: 'loan',
} as const;
export type BankAccountType = ValueOf<typeof BankAccountType>;

/**
 * 'bank_account' and 'linked_bank_account' are separate sources, as are 'card' and 'linked_card'.
 */
export const PaymentSourceType = {
  Card: 'card',
  LinkedCard: 'linked_card',
  Balance: 'balance',
  Bank: 'bank_account',
  LinkedBankAccount: 'linked_bank_account',
} as const;
export type PaymentSourceType = ValueOf<typeof PaymentSourceType>;
