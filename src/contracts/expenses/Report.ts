/*
 * Holds report-side expense states and rate providers. These ExpenseStatus values are capitalised,
 * so 'Archived' here does not equal 'archived' in expenses.ts.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const ExpenseStatus = {
  Reviewed: 'Reviewed',
  NotReviewed: 'Not reviewed',
  Archived: 'Archived',
} as const;
export type ExpenseStatus = ValueOf<typeof ExpenseStatus>;

export const FxRateProvider = {
  Ecb: 'ecb',
  Fixed: 'fixed',
  Currencylayer: 'currencylayer',
  Calculated: 'calculated',
} as const;
export type FxRateProvider = ValueOf<typeof FxRateProvider>;
