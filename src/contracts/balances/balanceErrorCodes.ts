/*
 * Composes the error codes of balance payments and withdrawals from the smaller sets in
 * paymentErrorCodes. Spreading keeps the literal types, so each combined type covers the shared
 * codes and the local ones. A code added to a shared set reaches every object that spreads it, and
 * code that handles all cases must then cover it too.
 */
import {
  BalanceErrorCode,
  FundingErrorCode,
  PaidExpensesErrorCode,
  PaymentDetailsErrorCode,
  PaymentErrorCode,
} from '#/contracts/payments/paymentErrorCodes';
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Where two spread sets have the same key, the later one wins, so the order matters if their
 * values ever differ.
 */
export const BalancePaymentCreateErrorCode = {
  ...PaymentDetailsErrorCode,
  ...FundingErrorCode,
  ...BalanceErrorCode,
  ...PaidExpensesErrorCode,
  ...PaymentErrorCode,
  cancelling_existing_scheduled_payments_failed: 'cancelling_existing_scheduled_payments_failed',
} as const;
export type BalancePaymentCreateErrorCode = ValueOf<typeof BalancePaymentCreateErrorCode>;

/**
 * Contains every code of a single payment plus two that concern the batch, so a handler for bulk
 * errors also covers the single ones.
 */
export const BulkBalancePaymentCreateErrorCode = {
  ...BalancePaymentCreateErrorCode,
  no_payments: 'no_payments',
  overlapping_expense_ids: 'overlapping_expense_ids',
} as const;
export type BulkBalancePaymentCreateErrorCode = ValueOf<typeof BulkBalancePaymentCreateErrorCode>;

/**
 * Leaves out PaidExpensesErrorCode and PaymentErrorCode, so those sets are not spread into
 * withdrawal errors.
 */
export const BalanceWithdrawalRequestCreateErrorCode = {
  ...PaymentDetailsErrorCode,
  ...FundingErrorCode,
  ...BalanceErrorCode,
  missing_target_balance_load_funds_instructions: 'missing_target_balance_load_funds_instructions',
  balance_currency_mismatch: 'balance_currency_mismatch',
  invalid_balance_status: 'invalid_balance_status',
  approver_not_found: 'approver_not_found',
  invalid_target_balance: 'invalid_target_balance',
  target_balance_id_required: 'target_balance_id_required',
  pending_request_exists: 'pending_request_exists',
  balance_withdrawals_not_allowed: 'balance_withdrawals_not_allowed',
} as const;
export type BalanceWithdrawalRequestCreateErrorCode = ValueOf<
  typeof BalanceWithdrawalRequestCreateErrorCode
>;

export const BalanceWithdrawalRequestConfirmationErrorCode = {
  invalid_approver: 'invalid_approver',
  invalid_state: 'invalid_state',
  request_not_found_or_expired: 'request_not_found_or_expired',
} as const;
export type BalanceWithdrawalRequestConfirmationErrorCode = ValueOf<
  typeof BalanceWithdrawalRequestConfirmationErrorCode
>;

/**
 * The key is in Pascal case but the value equals the 'invalid_approver' of the withdrawal
 * confirmation codes, so look it up by value and not by key.
 */
export const BalancePaymentConfirmRejectErrorCode = {
  InvalidApprover: 'invalid_approver',
} as const;
export type BalancePaymentConfirmRejectErrorCode = ValueOf<
  typeof BalancePaymentConfirmRejectErrorCode
>;

export const BulkBalancePaymentConfirmRejectErrorCode = {
  InvalidApprover: 'invalid_approver',
} as const;
export type BulkBalancePaymentConfirmRejectErrorCode = ValueOf<
  typeof BulkBalancePaymentConfirmRejectErrorCode
>;
