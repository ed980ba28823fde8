/*
 * Holds the type and states of transfers and the error for a scheduled payments total.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const TransferType = {
  Deposit: 'deposit',
} as const;
export type TransferType = ValueOf<typeof TransferType>;

/**
 * Has no failed state, unlike TransferRequestStatus, so the two can't share a handler unchanged.
 */
export const TransferStatus = {
  Pending: 'pending',
  Settled: 'settled',
} as const;
export type TransferStatus = ValueOf<typeof TransferStatus>;

export const GetScheduledPaymentsTotalAmountErrors = {
  InvalidDaysAhead: 'invalid_days_ahead',
} as const;
export type GetScheduledPaymentsTotalAmountErrors = ValueOf<
  typeof GetScheduledPaymentsTotalAmountErrors
>;
