/*
 * Composes the error codes for creating external payments, singly or in bulk, from the shared
 * groups of payment codes. The bulk set contains the whole single set, so a handler for bulk
 * errors has to cover both. The codes for confirming and rejecting one payment come from another
 * module and are passed on under longer names.
 */
import {
  FundingErrorCode,
  PaidExpensesErrorCode,
  PaymentDetailsErrorCode,
  PaymentErrorCode,
} from '#/contracts/payments/paymentErrorCodes';
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * The groups have no key in common, so the order of the spreads doesn't matter. BalanceErrorCode
 * isn't among them. Lack of money has two codes here, 'insufficient_balance_funds' from the
 * funding group and the one for a linked bank account.
 */
export const ExternalPaymentCreateErrorCode = {
  ...PaymentDetailsErrorCode,
  ...FundingErrorCode,
  ...PaidExpensesErrorCode,
  ...PaymentErrorCode,
  linked_bank_account_not_found: 'linked_bank_account_not_found',
  insufficient_linked_bank_account_funds: 'insufficient_linked_bank_account_funds',
} as const;
export type ExternalPaymentCreateErrorCode = ValueOf<typeof ExternalPaymentCreateErrorCode>;

export const BulkExternalPaymentCreateErrorCode = {
  ...ExternalPaymentCreateErrorCode,
  no_payments: 'no_payments',
  overlapping_expense_ids: 'overlapping_expense_ids',
} as const;
export type BulkExternalPaymentCreateErrorCode = ValueOf<typeof BulkExternalPaymentCreateErrorCode>;

/**
 * Has the same string as `InvalidApprover` for a single payment, but none of the other codes of
 * that set.
 */
export const BulkExternalPaymentConfirmErrorCodes = {
  InvalidApprover: 'invalid_approver',
} as const;
export type BulkExternalPaymentConfirmErrorCodes = ValueOf<
  typeof BulkExternalPaymentConfirmErrorCodes
>;

export const BulkExternalPaymentRejectErrorCodes = {
  InvalidApprover: 'invalid_approver',
} as const;
export type BulkExternalPaymentRejectErrorCodes = ValueOf<
  typeof BulkExternalPaymentRejectErrorCodes
>;

export {
  Confirm as ExternalPaymentConfirmErrorCode,
  Reject as ExternalPaymentRejectErrorCode,
} from '#/contracts/payments/ExternalPaymentsErrorCodes';
