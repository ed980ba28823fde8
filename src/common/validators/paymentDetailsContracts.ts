/*
 * Defines the fields of a payment and, for each of four currencies, which fields are required and
 * which are forbidden, together with the error code for each. The tables are plain data that the
 * payment validators walk through key by key. Their order matters, because the first offending
 * field determines the error that is reported. A field that is in neither table of a currency is
 * optional.
 */
import { PaymentDetailsErrorCode } from '#/contracts/payments/paymentErrorCodes';
import type { ValueOf } from '#/contracts/ValueOf';

/** These are the same error codes that the API returns when creating a payment fails. */
export const PaymentDetailsValidationErrorCode = PaymentDetailsErrorCode;
/**
 * The type shares its name with the constant, so one import provides both the values and their
 * union.
 */
export type PaymentDetailsValidationErrorCode = ValueOf<typeof PaymentDetailsValidationErrorCode>;

/**
 * The literal types kept by "as const" become the property names of PaymentDetails, so adding a
 * key here adds a field there.
 */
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

/** Maps each field to its error code. Fields are checked in the order of the keys. */
export type KeysErrors = Readonly<
  Partial<Record<PaymentDetailsKeys, PaymentDetailsValidationErrorCode>>
>;

/**
 * Spread first into each table of required fields, so these three are checked before the
 * currency's own. A payment in euros without a name and an IBAN is reported as
 * "account_holder_missing".
 */
const CommonRequiredKeysErrors: KeysErrors = {
  accountHolderName: 'account_holder_missing',
  reference: 'reference_missing',
  amount: 'amount_missing',
};

/**
 * The second address line and the state are neither required nor forbidden for euros, so they may
 * be given or left out.
 */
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

/**
 * The account number is shared with pounds, but the routing number takes the place of the sort
 * code.
 */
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

/**
 * Shared by pounds, dollars and lev. Being spread first, the address fields are reported before
 * any other forbidden field.
 */
const AddressNotAllowedKeysErrors: KeysErrors = {
  accountHolderAddress: 'address_not_allowed',
  accountHolderAddress2: 'address_line_two_not_allowed',
  accountHolderCity: 'city_not_allowed',
  accountHolderState: 'state_not_allowed',
  accountHolderCountry: 'country_not_allowed',
  accountHolderPostalCode: 'postal_code_not_allowed',
};

/**
 * Contains no address fields, since euros are the one currency here that needs them.
 */
export const EurNotAllowedKeysErrors: KeysErrors = {
  accountNumber: 'account_number_not_allowed',
  sortCode: 'sort_code_not_allowed',
  routingNumber: 'routing_number_not_allowed',
  accountType: 'account_type_not_allowed',
};

/**
 * Together with the required fields this covers all the bank details, so a payment in pounds can't
 * carry those of another scheme.
 */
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
