/*
 * Collects the error codes of expense operations, grouped by operation, together with the levels
 * of expense notifications. Each group is a constant object with a type of the same name derived
 * from it. Groups may share a string, such as 'expense_not_found', so a code identifies its cause
 * only together with the operation that returned it. Spelling varies between groups, with
 * underscores, hyphens or capitals, and comparisons have to use the exact value.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * Here each value repeats its key, capitals included, unlike the lower-case codes in the groups
 * below.
 */
export const ErrorType = {
  DataValidationError: 'DataValidationError',
  RecordNotFoundError: 'RecordNotFoundError',
  UniqueViolationError: 'UniqueViolationError',
} as const;
export type ErrorType = ValueOf<typeof ErrorType>;

export const ExpenseNotificationType = {
  Error: 'error',
  Warning: 'warning',
  Info: 'info',
} as const;
export type ExpenseNotificationType = ValueOf<typeof ExpenseNotificationType>;

/**
 * Written with hyphens: 'expense-not-found' does not match the 'expense_not_found' that other
 * groups use.
 */
export const ExpenseNotificationCreateError = {
  ExpenseNotFound: 'expense-not-found',
} as const;
export type ExpenseNotificationCreateError = ValueOf<typeof ExpenseNotificationCreateError>;

/**
 * Keys are the codes themselves, so a received string can be looked up directly: 'owners_mixed'
 * finds 'owners_mixed', and an unknown code gives undefined. A code added here also becomes a
 * member of ExpensePaymentDetailsConfirmErrorCode.
 */
export const ExpensesCanPayErrorCode = {
  amount_mismatch: 'amount_mismatch',
  amount_missing: 'amount_missing',
  currency_mismatch: 'currency_mismatch',
  currency_missing: 'currency_missing',
  official_fx_rate_missing: 'official_fx_rate_missing',
  payment_fx_rate_missing: 'payment_fx_rate_missing',
  fx_rates_mismatch: 'fx_rates_mismatch',
  owners_mixed: 'owners_mixed',
  partially_paid: 'partially_paid',
  partially_reviewed: 'partially_reviewed',
  payment_type_invalid: 'payment_type_invalid',
  payment_types_mixed: 'payment_types_mixed',
  supplier_missing: 'supplier_missing',
  suppliers_mixed: 'suppliers_mixed',
  payment_intermediary_not_supported: 'payment_intermediary_not_supported',
  payment_intermediary_wise_quote_missing: 'payment_intermediary_wise_quote_missing',
} as const;
export type ExpensesCanPayErrorCode = ValueOf<typeof ExpensesCanPayErrorCode>;

/**
 * Starts from the codes of ExpensesCanPayErrorCode, so a code from that check is also valid here,
 * but not the other way round. The spread comes first, which means that an entry below with the
 * same key would replace the inherited one. Keys equal values here too, which keeps lookup by code
 * working.
 */
export const ExpensePaymentDetailsConfirmErrorCode = {
  ...ExpensesCanPayErrorCode,
  account_holder_invalid: 'account_holder_invalid',
  account_holder_missing: 'account_holder_missing',
  account_number_missing: 'account_number_missing',
  account_number_not_allowed: 'account_number_not_allowed',
  account_number_or_sort_code_invalid: 'account_number_or_sort_code_invalid',
  account_type_missing: 'account_type_missing',
  account_type_not_allowed: 'account_type_not_allowed',
  address_line_two_not_allowed: 'address_line_two_not_allowed',
  address_missing: 'address_missing',
  address_not_allowed: 'address_not_allowed',
  amount_negative_or_zero: 'amount_negative_or_zero',
  balance_id_missing: 'balance_id_missing',
  balance_not_active: 'balance_not_active',
  balance_not_found: 'balance_not_found',
  bisera_100k_limit_exceeded: 'bisera_100k_limit_exceeded',
  city_missing: 'city_missing',
  city_not_allowed: 'city_not_allowed',
  country_missing: 'country_missing',
  country_not_allowed: 'country_not_allowed',
  crb_ach_limit_exceeded: 'crb_ach_limit_exceeded',
  currency_not_supported: 'currency_not_supported',
  expense_not_found: 'expense_not_found',
  iban_invalid_for_bisera_payment: 'iban_invalid_for_bisera_payment',
  iban_invalid: 'iban_invalid',
  iban_missing: 'iban_missing',
  iban_not_allowed: 'iban_not_allowed',
  payment_source_type_missing: 'payment_source_type_missing',
  payment_source_type_not_allowed: 'payment_source_type_not_allowed',
  postal_code_missing: 'postal_code_missing',
  postal_code_not_allowed: 'postal_code_not_allowed',
  provider_currency_not_supported: 'provider_currency_not_supported',
  provider_not_supported: 'provider_not_supported',
  reference_invalid: 'reference_invalid',
  reference_missing: 'reference_missing',
  routing_number_missing: 'routing_number_missing',
  routing_number_not_allowed: 'routing_number_not_allowed',
  sort_code_missing: 'sort_code_missing',
  sort_code_not_allowed: 'sort_code_not_allowed',
  state_not_allowed: 'state_not_allowed',
  swift_missing: 'swift_missing',
  swift_not_allowed: 'swift_not_allowed',
  user_id_missing: 'user_id_missing',
  payment_intermediary_transaction_id_missing: 'payment_intermediary_transaction_id_missing',
} as const;
/**
 * Covers the inherited codes as well as those listed in the object itself, so an exhaustive switch
 * over this type has to handle both.
 */
export type ExpensePaymentDetailsConfirmErrorCode = ValueOf<
  typeof ExpensePaymentDetailsConfirmErrorCode
>;

/**
 * With a single entry, the type allows just one string, and code handling it has no further cause
 * to tell apart.
 */
export const CreateExpenseErrorCode = {
  UnableToCreateExpense: 'unable_to_create_expense',
} as const;
export type CreateExpenseErrorCode = ValueOf<typeof CreateExpenseErrorCode>;

/**
 * Both codes return in UpdateExpenseMileageErrorCode with the same strings, so handling for them
 * can be shared.
 */
export const CreateExpenseMileageErrorCode = {
  InvalidExpenseMileage: 'invalid_expense_mileage',
  MissingMileageInfo: 'missing_mileage_info',
} as const;
export type CreateExpenseMileageErrorCode = ValueOf<typeof CreateExpenseMileageErrorCode>;

/**
 * Adds 'expense_not_found' to the two creation codes, since an update refers to an expense that
 * may not exist.
 */
export const UpdateExpenseMileageErrorCode = {
  InvalidExpenseMileage: 'invalid_expense_mileage',
  ExpenseNotFound: 'expense_not_found',
  MissingMileageInfo: 'missing_mileage_info',
} as const;
export type UpdateExpenseMileageErrorCode = ValueOf<typeof UpdateExpenseMileageErrorCode>;

/**
 * Mirrors the mileage creation codes: one for invalid data, one for missing data.
 */
export const CreateExpensePerDiemErrorCode = {
  InvalidExpensePerDiem: 'invalid_expense_per_diem',
  MissingPerDiemInfo: 'missing_per_diem_info',
} as const;
export type CreateExpensePerDiemErrorCode = ValueOf<typeof CreateExpensePerDiemErrorCode>;

/**
 * Extends the creation codes with 'expense_not_found'. The two shared strings must stay equal in
 * both objects if callers treat them alike, because nothing links the objects.
 */
export const UpsertExpensePerDiemErrorCode = {
  InvalidExpensePerDiem: 'invalid_expense_per_diem',
  ExpenseNotFound: 'expense_not_found',
  MissingPerDiemInfo: 'missing_per_diem_info',
} as const;
export type UpsertExpensePerDiemErrorCode = ValueOf<typeof UpsertExpensePerDiemErrorCode>;

/**
 * 'balance_not_found' is also a code of ExpensePaymentDetailsConfirmErrorCode, although the two
 * objects are declared separately; renaming it in one leaves the other unchanged.
 */
export const OnPaidErrorCodes = {
  NoExpenseToPay: 'no_expense_to_pay',
  MissingPaymentSource: 'missing_payment_source',
  InvalidPaymentSource: 'invalid_payment_source',
  CardNotFound: 'card_not_found',
  BalanceNotFound: 'balance_not_found',
} as const;
export type OnPaidErrorCodes = ValueOf<typeof OnPaidErrorCodes>;

/**
 * Two values say more than their keys: MultipleUnsettledPayments is
 * 'expense_has_multiple_unsettled_payments', and ManyViewSubscriptionFound is
 * 'more_than_one_view_subscription_found'. Use the constants, as the strings can't be guessed from
 * the names.
 */
export const AddExpenseToSubscriptionErrorCodes = {
  ExpenseAlreadyAddedToSubscription: 'expense_already_added_to_subscription',
  UserDoesNotExist: 'user_does_not_exist',
  MultipleUnsettledPayments: 'expense_has_multiple_unsettled_payments',
  ViewSubscriptionNotFound: 'view_subscription_not_found',
  ManyViewSubscriptionFound: 'more_than_one_view_subscription_found',
} as const;
export type AddExpenseToSubscriptionErrorCodes = ValueOf<typeof AddExpenseToSubscriptionErrorCodes>;

/**
 * The codes mix two levels: some concern the period itself, such as 'period_not_finished', others
 * the expenses, payments or transactions, such as 'not_reviewed_expenses'.
 */
export const ExpensesArchiveErrorCode = {
  NoPeriods: 'no_periods',
  NotPaidExpenses: 'not_paid_expenses',
  NotReviewedExpenses: 'not_reviewed_expenses',
  PendingBankPayments: 'pending_bank_payments',
  PendingTransactions: 'pending_transactions',
  PeriodBlankOrArchived: 'period_blank_or_archived',
  PeriodNotFinished: 'period_not_finished',
} as const;
export type ExpensesArchiveErrorCode = ValueOf<typeof ExpensesArchiveErrorCode>;

/**
 * Separates a missing expense from one that exists but has the wrong status, the wrong payment
 * type or another payment method.
 */
export const ExpenseMarkAsPaidErrorCode = {
  PaidWithOtherMethod: 'paid_with_other_method',
  ExpenseNotFound: 'expense_not_found',
  InvalidExpenseStatus: 'invalid_expense_status',
  InvalidExpensePaymentType: 'invalid_expense_payment_type',
} as const;
export type ExpenseMarkAsPaidErrorCode = ValueOf<typeof ExpenseMarkAsPaidErrorCode>;

/**
 * One code concerns the supplier of an expense, the other a service that could not be reached, so
 * the second says nothing about the expenses.
 */
export const ExpenseBulkReviewErrorCode = {
  ArchivedSupplier: 'archived_supplier',
  ServiceUnreachable: 'service_unreachable',
} as const;
export type ExpenseBulkReviewErrorCode = ValueOf<typeof ExpenseBulkReviewErrorCode>;

/**
 * Each code points at one imported value that was refused. They use hyphens, as in
 * 'invalid-member-id', unlike the codes for creating and updating expenses.
 */
export const ExpenseImportError = {
  InvalidAmount: 'invalid-amount',
  InvalidCurrency: 'invalid-currency',
  InvalidCategory: 'invalid-category',
  InvalidDate: 'invalid-date',
  InvalidMemberId: 'invalid-member-id',
} as const;
export type ExpenseImportError = ValueOf<typeof ExpenseImportError>;

/**
 * Pairs a general failure with one specific rule: the currency of an expense that is already paid
 * can't be changed.
 */
export const UpdateExpenseErrorCodes = {
  UnableToUpdateExpense: 'unable_to_update_expense',
  CannotUpdateCurrencyOfPaidExpense: 'cannot_update_currency_of_paid_expense',
} as const;
export type UpdateExpenseErrorCodes = ValueOf<typeof UpdateExpenseErrorCodes>;
