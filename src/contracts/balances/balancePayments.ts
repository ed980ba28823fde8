/*
 * Defines the strings for the state of a balance payment, of a bulk payment, and for the reason a
 * payment was rejected. Const objects supply the values at run time, and types of the same names,
 * derived from them through `ValueOf`, check them at compile time, so a string added to an object
 * also joins its type.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const BalancePaymentStatus = {
  PendingConfirmation: 'pending_confirmation',
  Rejected: 'rejected',
  Approved: 'approved',
  Authorized: 'authorized',
  Settled: 'settled',
} as const;
export type BalancePaymentStatus = ValueOf<typeof BalancePaymentStatus>;

/**
 * The three strings are the same as in `BalancePaymentStatus`, but a bulk payment has no
 * `authorized` or `settled` state here.
 */
export const BulkBalancePaymentStatus = {
  PendingConfirmation: 'pending_confirmation',
  Rejected: 'rejected',
  Approved: 'approved',
} as const;
export type BulkBalancePaymentStatus = ValueOf<typeof BulkBalancePaymentStatus>;

/**
 * Malformed and invalid details are separate reasons: `malformed_iban` and `invalid_iban` are
 * different values, so code that handles bad IBANs has to match both.
 */
export const BalancePaymentRejectionReason = {
  BalanceNotFound: 'balance_not_found',
  NotEnoughBalanceAmount: 'not_enough_balance_amount',
  InvalidAccountHolder: 'invalid_account_holder',
  InvalidPaymentDetails: 'invalid_payment_details',
  InvalidReference: 'invalid_reference',
  MalformedAccountHolderName: 'malformed_account_holder_name',
  MalformedIban: 'malformed_iban',
  MalformedSwift: 'malformed_swift',
  MalformedAccountNumber: 'malformed_account_number',
  MalformedSortCode: 'malformed_sort_code',
  UnknownSortCodeOrAccountNumber: 'unknown_sort_code_or_account_number',
  AccountClosed: 'account_closed',
  AccountStopped: 'account_stopped',
  AccountInvalid: 'account_invalid',
  AccountNumberUnknown: 'account_number_unknown',
  InvalidUkSortCode: 'invalid_uk_sort_code',
  InvalidIban: 'invalid_iban',
  ReturnedByReceivingBank: 'returned_by_receiving_bank',
  RejectedByReceivingBank: 'rejected_by_receiving_bank',
  ReceivingBankCurrentlyUnavailable: 'receiving_bank_currently_unavailable',
  RejectedByCompliance: 'rejected_by_compliance',
  FailedSendTransaction: 'failed_send_transaction',
} as const;
export type BalancePaymentRejectionReason = ValueOf<typeof BalancePaymentRejectionReason>;
