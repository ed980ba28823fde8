/*
 * Holds the error codes for reading, creating, rejecting and confirming external payments, one
 * constant and type per operation. The export names are short and general, so importers need a
 * namespace or an alias to keep them apart from others such as the `Confirm` of the SEPA payments.
 * The sets stand alone, except that confirming builds on rejecting.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const Get = {
  ExternalPaymentNotFound: 'external_payment_not_found',
} as const;
export type Get = ValueOf<typeof Get>;

/**
 * Problems with expenses mostly have no prefix here: 'amount_mismatch' is
 * 'expenses_amount_mismatch' in PaidExpensesErrorCode. Some strings are the same in both places,
 * such as 'expenses_not_found', so code that handles both sets can't translate one into the other
 * by adding a prefix.
 */
export const Create = {
  AccountBlockedByUnpaidCredit: 'account_blocked_by_unpaid_credit',
  MissingLinkedExpenses: 'missing_linked_expenses',
  InvalidExternalPaymentApprover: 'invalid_external_payment_approver',
  UnsupportedExternalExpensePaymentProvider: 'unsupported_external_expense_payment_provider',
  ExpensesNotFound: 'expenses_not_found',
  UnsupportedExternalExpensePaymentType: 'unsupported_external_expense_payment_type',
  UnsupportedExternalPaymentCurrency: 'unsupported_external_payment_currency',
  AmountMismatch: 'amount_mismatch',
  AmountMissing: 'amount_missing',
  CurrencyMismatch: 'currency_mismatch',
  CurrencyMissing: 'currency_missing',
  OfficialFxRateMissing: 'official_fx_rate_missing',
  PaymentFxRateMissing: 'payment_fx_rate_missing',
  FxRatesMismatch: 'fx_rates_mismatch',
  OwnersMixed: 'owners_mixed',
  PartiallyPaid: 'partially_paid',
  PartiallyReviewed: 'partially_reviewed',
  PaymentTypeInvalid: 'payment_type_invalid',
  PaymentTypesMixed: 'payment_types_mixed',
  SupplierMissing: 'supplier_missing',
  SuppliersMixed: 'suppliers_mixed',
  PaymentIntermediaryNotSupported: 'payment_intermediary_not_supported',
  PaymentIntermediaryWiseQuoteMissing: 'payment_intermediary_wise_quote_missing',
  CancellingExistingScheduledPaymentsFailed: 'cancelling_existing_scheduled_payments_failed',
} as const;
export type Create = ValueOf<typeof Create>;

/**
 * Written out rather than spread from Create. The two share only 'expenses_not_found',
 * 'partially_paid' and 'amount_missing', and a code added to Create doesn't appear here.
 */
export const BulkCreate = {
  NoPaymentToCreate: 'no_payment_to_create',
  OverlappingExpenseIds: 'overlapping_expense_ids',
  ExpensesNotFound: 'expenses_not_found',
  PendingPaymentExists: 'pending_payment_exists',
  PartiallyPaid: 'partially_paid',
  NoExpensesToPay: 'no_expenses_to_pay',
  AmountMissing: 'amount_missing',
  InsufficientLinkedBankAccountFunds: 'insufficient_linked_bank_account_funds',
  LinkedBankAccountNotFound: 'linked_bank_account_not_found',
} as const;
export type BulkCreate = ValueOf<typeof BulkCreate>;

/**
 * Must stay above Confirm, which spreads it while the module loads; reading a `const` before its
 * declaration throws.
 */
export const Reject = {
  ExpenseNotFound: 'expense_not_found',
  InvalidExpensePaymentType: 'invalid_expense_payment_type',
  InvalidApprover: 'invalid_approver',
  PaymentNotFoundOrExpired: 'payment_not_found_or_expired',
  PaymentIsInBulk: 'payment_is_in_bulk',
} as const;
export type Reject = ValueOf<typeof Reject>;

/**
 * Five codes come from Reject and two are added, seven in all. A code added to Reject therefore
 * also becomes a possible value of this type, and exhaustive switches over either one need a new
 * case.
 */
export const Confirm = {
  ...Reject,
  InvalidExpenseStatus: 'invalid_expense_status',
  PaidWithOtherMethod: 'paid_with_other_method',
} as const;
export type Confirm = ValueOf<typeof Confirm>;
