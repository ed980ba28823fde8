/*
 * Lists the payment types of an expense, with the same seven strings as ExpensePaymentType in
 * expenses.ts.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const ExpensePaymentType = {
  Reimbursable: 'reimbursable',
  Cash: 'cash',
  CashInAdvance: 'cashInAdvance',
  Bank: 'bank',
  Card: 'card',
  Mileage: 'mileage',
  PerDiem: 'perDiem',
} as const;
export type ExpensePaymentType = ValueOf<typeof ExpensePaymentType>;
