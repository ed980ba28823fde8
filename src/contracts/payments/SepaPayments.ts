/*
 * Builds the error codes of SEPA payments in layers: a common set, then the additions for starting
 * and for confirming a payment, then variants that also carry the codes for whether expenses can
 * be paid. The operations keep their codes under `ErrorCode`, so they are read as
 * `Init.ErrorCode.no_expenses`. Keys equal values in the codes written out here.
 */
import { ExpensesCanPayErrorCode } from '#/contracts/expenses/expenseErrorCodes';
import type { ValueOf } from '#/contracts/ValueOf';

export const CommonErrorCode = {
  card_not_active: 'card_not_active',
  general_error: 'general_error',
  insufficient_funds: 'insufficient_funds',
  invalid_amount: 'invalid_amount',
  invalid_card_currency: 'invalid_card_currency',
  invalid_iban_or_swift: 'invalid_iban_or_swift',
  sepa_not_supported: 'sepa_not_supported',
} as const;
export type CommonErrorCode = ValueOf<typeof CommonErrorCode>;

/**
 * Seven common codes and two of its own make nine.
 */
export const Init = {
  ErrorCode: {
    ...CommonErrorCode,
    card_not_found: 'card_not_found',
    no_expenses: 'no_expenses',
  },
} as const;

export const Confirm = {
  ErrorCode: {
    ...CommonErrorCode,
    already_paid: 'already_paid',
    invalid_sms_code: 'invalid_sms_code',
    payment_expired: 'payment_expired',
    payment_not_found: 'payment_not_found',
  },
} as const;

/**
 * Spreads the finished Init set, so a code added to CommonErrorCode reaches this one too. Were a
 * key in both sets, the later spread would win.
 */
export const InitWithExpenses = {
  ErrorCode: { ...Init.ErrorCode, ...ExpensesCanPayErrorCode },
} as const;

export const ConfirmWithExpenses = {
  ErrorCode: { ...Confirm.ErrorCode, ...ExpensesCanPayErrorCode },
} as const;
