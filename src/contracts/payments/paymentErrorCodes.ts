// Several of the API's error code enums share these groups of codes, and are composed from them.

export const PaymentDetailsErrorCode = {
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
  amount_missing: 'amount_missing',
  amount_negative_or_zero: 'amount_negative_or_zero',
  bisera_100k_limit_exceeded: 'bisera_100k_limit_exceeded',
  city_missing: 'city_missing',
  city_not_allowed: 'city_not_allowed',
  country_missing: 'country_missing',
  country_not_allowed: 'country_not_allowed',
  crb_ach_limit_exceeded: 'crb_ach_limit_exceeded',
  currency_not_supported: 'currency_not_supported',
  iban_invalid_for_bisera_payment: 'iban_invalid_for_bisera_payment',
  iban_invalid: 'iban_invalid',
  iban_missing: 'iban_missing',
  iban_not_allowed: 'iban_not_allowed',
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
  payment_intermediary_not_supported: 'payment_intermediary_not_supported',
  payment_intermediary_transaction_id_missing: 'payment_intermediary_transaction_id_missing',
} as const;

/**
 * Part of the codes for creating an external payment. 'insufficient_balance_funds' is about a
 * balance only; a shortfall in a linked bank account has its own code, which
 * ExternalPaymentCreateErrorCode adds itself. Like the other groups here, it has no type of its
 * own: the enums composed from it derive theirs.
 */
export const FundingErrorCode = {
  account_blocked_by_unpaid_credit: 'account_blocked_by_unpaid_credit',
  insufficient_balance_funds: 'insufficient_balance_funds',
} as const;

/**
 * Left out of ExternalPaymentCreateErrorCode and so of the bulk set built on it. Code typed with
 * either of those can't name these two values. A balance that exists but isn't active has a
 * different code from one that isn't found.
 */
export const BalanceErrorCode = {
  balance_not_active: 'balance_not_active',
  balance_not_found: 'balance_not_found',
} as const;

/**
 * Every code starts with 'expenses_', which keeps this group from clashing with the payment's own
 * codes when they are spread into one object: 'expenses_currency_missing' concerns the expenses,
 * while 'amount_missing' in PaymentDetailsErrorCode concerns the payment. A missing exchange rate
 * has two codes, for the official rate and for the payment rate, and a mismatch between rates has
 * a third.
 */
export const PaidExpensesErrorCode = {
  expenses_amount_mismatch: 'expenses_amount_mismatch',
  expenses_confirmed_payment_details_mismatch: 'expenses_confirmed_payment_details_mismatch',
  expenses_currency_mismatch: 'expenses_currency_mismatch',
  expenses_currency_missing: 'expenses_currency_missing',
  expenses_fx_rates_mismatch: 'expenses_fx_rates_mismatch',
  expenses_not_found: 'expenses_not_found',
  expenses_official_fx_rate_missing: 'expenses_official_fx_rate_missing',
  expenses_owners_mixed: 'expenses_owners_mixed',
  expenses_partially_paid: 'expenses_partially_paid',
  expenses_partially_reviewed: 'expenses_partially_reviewed',
  expenses_payment_details_not_confirmed: 'expenses_payment_details_not_confirmed',
  expenses_payment_fx_rate_missing: 'expenses_payment_fx_rate_missing',
  expenses_payment_type_invalid: 'expenses_payment_type_invalid',
  expenses_payment_types_mixed: 'expenses_payment_types_mixed',
  expenses_supplier_missing: 'expenses_supplier_missing',
  expenses_suppliers_mixed: 'expenses_suppliers_mixed',
} as const;

/**
 * 'intermediary_or_intermediary_transaction_id_missing' covers either of two missing values, so it
 * doesn't tell which one to ask for; 'payment_intermediary_transaction_id_missing' in
 * PaymentDetailsErrorCode names just the id. 'no_expenses_to_pay' and 'pending_payment_exists' are
 * spelled the same in the BulkCreate codes, but the SEPA code for a similar case is 'no_expenses'.
 */
export const PaymentErrorCode = {
  balance_payments_not_allowed: 'balance_payments_not_allowed',
  lite_kyb_account_limit_exceeded: 'lite_kyb_account_limit_exceeded',
  no_expenses_to_pay: 'no_expenses_to_pay',
  pending_payment_exists: 'pending_payment_exists',
  intermediary_or_intermediary_transaction_id_missing:
    'intermediary_or_intermediary_transaction_id_missing',
  payment_intermediary_wise_quote_missing: 'payment_intermediary_wise_quote_missing',
} as const;
