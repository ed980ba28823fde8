/*
 * Defines the states of a withdrawal request and the reasons for rejecting one, as const objects
 * with matching types.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const BalanceWithdrawalRequestStatus = {
  PendingConfirmation: 'pending_confirmation',
  Approved: 'approved',
  Rejected: 'rejected',
  Settled: 'settled',
} as const;
export type BalanceWithdrawalRequestStatus = ValueOf<typeof BalanceWithdrawalRequestStatus>;

/**
 * Kept apart from the payment rejection reasons, whose string for a lack of money is
 * `not_enough_balance_amount`.
 */
export const BalanceWithdrawalRequestRejectionReason = {
  RejectedByUser: 'rejected_by_user',
  InsufficientFunds: 'insufficient_funds',
} as const;
export type BalanceWithdrawalRequestRejectionReason = ValueOf<
  typeof BalanceWithdrawalRequestRejectionReason
>;
