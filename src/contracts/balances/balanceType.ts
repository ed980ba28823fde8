/*
 * Names the two kinds of balance, debit and credit.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const BalanceType = {
  Debit: 'debit',
  Credit: 'credit',
} as const;
export type BalanceType = ValueOf<typeof BalanceType>;
