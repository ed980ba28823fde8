import type { ValueOf } from '#/contracts/ValueOf';

export const PaymentDetailsValidationErrorCode = {
  account_holder_invalid: 'account_holder_invalid',
  account_holder_missing: 'account_holder_missing',
  account_number_missing: 'account_number_missing',
  account_number_not_allowed: 'account_number_not_allowed',
  address_missing: 'address_missing',
  address_not_allowed: 'address_not_allowed',
  address_line_two_not_allowed: 'address_line_two_not_allowed',
  amount_missing: 'amount_missing',
  amount_negative_or_zero: 'amount_negative_or_zero',
  bisera_100k_limit_exceeded: 'bisera_100k_limit_exceeded',
  city_missing: 'city_missing',
  city_not_allowed: 'city_not_allowed',
  crb_ach_limit_exceeded: 'crb_ach_limit_exceeded',
  state_not_allowed: 'state_not_allowed',
  country_missing: 'country_missing',
  country_not_allowed: 'country_not_allowed',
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
  sort_code_missing: 'sort_code_missing',
  sort_code_not_allowed: 'sort_code_not_allowed',
  swift_missing: 'swift_missing',
  swift_not_allowed: 'swift_not_allowed',
  account_number_or_sort_code_invalid: 'account_number_or_sort_code_invalid',
  routing_number_missing: 'routing_number_missing',
  routing_number_not_allowed: 'routing_number_not_allowed',
  account_type_missing: 'account_type_missing',
  account_type_not_allowed: 'account_type_not_allowed',
  payment_intermediary_not_supported: 'payment_intermediary_not_supported',
  payment_intermediary_transaction_id_missing: 'payment_intermediary_transaction_id_missing',
} as const;
export type PaymentDetailsValidationErrorCode = ValueOf<typeof PaymentDetailsValidationErrorCode>;

export const PaymentDetailsKeys = {
  accountHolderName: 'accountHolderName',
  currency: 'currency',
  provider: 'provider',
  amount: 'amount',
  reference: 'reference',
  iban: 'iban',
  accountHolderAddress: 'accountHolderAddress',
  accountHolderAddress2: 'accountHolderAddress2',
  accountHolderCountry: 'accountHolderCountry',
  accountHolderPostalCode: 'accountHolderPostalCode',
  accountHolderCity: 'accountHolderCity',
  accountHolderState: 'accountHolderState',
  swift: 'swift',
  accountNumber: 'accountNumber',
  sortCode: 'sortCode',
  routingNumber: 'routingNumber',
  accountType: 'accountType',
  paymentIntermediary: 'paymentIntermediary',
  paymentIntermediaryTransactionId: 'paymentIntermediaryTransactionId',
} as const;
export type PaymentDetailsKeys = ValueOf<typeof PaymentDetailsKeys>;

/** The fields of a currency in the order in which they are checked, each with its error. */
export type KeysErrors = Readonly<
  Partial<Record<PaymentDetailsKeys, PaymentDetailsValidationErrorCode>>
>;

const CommonRequiredKeysErrors: KeysErrors = {
  accountHolderName: 'account_holder_missing',
  reference: 'reference_missing',
  amount: 'amount_missing',
};

export const EurRequiredKeysErrors: KeysErrors = {
  ...CommonRequiredKeysErrors,
  accountHolderAddress: 'address_missing',
  accountHolderCity: 'city_missing',
  accountHolderCountry: 'country_missing',
  accountHolderPostalCode: 'postal_code_missing',
  iban: 'iban_missing',
  swift: 'swift_missing',
};

export const GbpRequiredKeysErrors: KeysErrors = {
  ...CommonRequiredKeysErrors,
  accountNumber: 'account_number_missing',
  sortCode: 'sort_code_missing',
};

export const UsdRequiredKeysErrors: KeysErrors = {
  ...CommonRequiredKeysErrors,
  accountNumber: 'account_number_missing',
  routingNumber: 'routing_number_missing',
  accountType: 'account_type_missing',
};

export const BgnRequiredKeysErrors: KeysErrors = {
  ...CommonRequiredKeysErrors,
  iban: 'iban_missing',
  swift: 'swift_missing',
};

const AddressNotAllowedKeysErrors: KeysErrors = {
  accountHolderAddress: 'address_not_allowed',
  accountHolderAddress2: 'address_line_two_not_allowed',
  accountHolderCity: 'city_not_allowed',
  accountHolderState: 'state_not_allowed',
  accountHolderCountry: 'country_not_allowed',
  accountHolderPostalCode: 'postal_code_not_allowed',
};

export const EurNotAllowedKeysErrors: KeysErrors = {
  accountNumber: 'account_number_not_allowed',
  sortCode: 'sort_code_not_allowed',
  routingNumber: 'routing_number_not_allowed',
  accountType: 'account_type_not_allowed',
};

export const GbpNotAllowedKeysErrors: KeysErrors = {
  ...AddressNotAllowedKeysErrors,
  iban: 'iban_not_allowed',
  swift: 'swift_not_allowed',
  routingNumber: 'routing_number_not_allowed',
  accountType: 'account_type_not_allowed',
};

export const UsdNotAllowedKeysErrors: KeysErrors = {
  ...AddressNotAllowedKeysErrors,
  sortCode: 'sort_code_not_allowed',
  iban: 'iban_not_allowed',
  swift: 'swift_not_allowed',
};

export const BgnNotAllowedKeysErrors: KeysErrors = {
  ...AddressNotAllowedKeysErrors,
  accountNumber: 'account_number_not_allowed',
  sortCode: 'sort_code_not_allowed',
  routingNumber: 'routing_number_not_allowed',
  accountType: 'account_type_not_allowed',
};
