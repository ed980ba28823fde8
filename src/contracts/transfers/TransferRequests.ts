/*
 * Describes transfer requests by purpose, state and the channel that starts them.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const TransferRequestType = {
  BalanceTopUp: 'balance_top_up',
  CreditRepayment: 'credit_repayment',
} as const;
export type TransferRequestType = ValueOf<typeof TransferRequestType>;

/**
 * A request ends as "completed", whereas a TransferStatus uses "settled", so the two sets share
 * only "pending".
 */
export const TransferRequestStatus = {
  Pending: 'pending',
  Completed: 'completed',
  Failed: 'failed',
} as const;
export type TransferRequestStatus = ValueOf<typeof TransferRequestStatus>;

export const TransferInitiator = {
  OpenBanking: 'open_banking',
  PaymentProcessor: 'payment_processor',
} as const;
export type TransferInitiator = ValueOf<typeof TransferInitiator>;
