/*
 * Holds the vocabulary of transactions, bank statement lines and cashback errors.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const TransactionType = {
  Authorization: 'authorization',
  Settlement: 'settlement',
  Revert: 'revert',
} as const;
export type TransactionType = ValueOf<typeof TransactionType>;

/**
 * No value here equals a TransactionType: the type says "settlement" where the status says
 * "settled". "refund" has no counterpart among the types.
 */
export const TransactionStatus = {
  Authorized: 'authorized',
  Refund: 'refund',
  Reverted: 'reverted',
  Settled: 'settled',
} as const;
export type TransactionStatus = ValueOf<typeof TransactionStatus>;

/**
 * The key AtmTurnover is singular but its value "atmTurnovers" is plural, so use the constant
 * instead of typing the string.
 */
export const TransactionSyncContexts = {
  TransactionsCount: 'transactionsCount',
  AtmTurnover: 'atmTurnovers',
} as const;
export type TransactionSyncContexts = ValueOf<typeof TransactionSyncContexts>;

export const BankStatementLineType = {
  Debit: 'debit',
  Credit: 'credit',
} as const;
export type BankStatementLineType = ValueOf<typeof BankStatementLineType>;

export const CashbackErrorCode = {
  wrongDateProvided: 'wrong_date_provided',
} as const;
export type CashbackErrorCode = ValueOf<typeof CashbackErrorCode>;
