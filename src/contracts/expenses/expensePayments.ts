/*
 * Holds the states, timing and kinds of expense payments as constant objects with matching types.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const PaymentStatusType = {
  Unpaid: 'unpaid',
  Pending: 'pending',
  Paid: 'paid',
} as const;
export type PaymentStatusType = ValueOf<typeof PaymentStatusType>;

export const PaymentExecutionType = {
  PayNow: 'pay_now',
  ExpenseDueDate: 'expense_due_date',
  ExpenseSpecificDate: 'expense_specific_date',
} as const;
export type PaymentExecutionType = ValueOf<typeof PaymentExecutionType>;

/**
 * Leaves out PayNow, the one type that isn't scheduled. The list is written by hand, so a new
 * scheduled type has to be added here as well.
 */
export const SCHEDULED_PAYMENT_EXECUTION_TYPES = [
  PaymentExecutionType.ExpenseDueDate,
  PaymentExecutionType.ExpenseSpecificDate,
] as const;

export const PaymentType = {
  BalancePayment: 'balance_payment',
  ExternalPayment: 'external_payment',
  Transaction: 'transaction',
} as const;
export type PaymentType = ValueOf<typeof PaymentType>;

/**
 * Values are readable labels: 'Per Diem' has a space and doesn't equal the 'perDiem' of
 * ExpensePaymentType.
 */
export const ReimbursablePaymentReferenceType = {
  PerDiem: 'Per Diem',
  Mileage: 'Mileage',
  Reimbursement: 'Reimbursement',
  Reimbursable: 'Reimbursable',
} as const;
export type ReimbursablePaymentReferenceType = ValueOf<typeof ReimbursablePaymentReferenceType>;
