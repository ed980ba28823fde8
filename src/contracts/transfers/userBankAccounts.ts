import type { ValueOf } from '#/contracts/ValueOf';

export const UserBankAccountCreateOrUpdateErrorCode = {
  InvalidPaymentScheme: 'invalid_payment_scheme',
  MissingBankDetails: 'missing_bank_details',
  MissingAccountHolderForSepa: 'missing_account_holder_for_sepa',
  MissingIbanForSepa: 'missing_iban_for_sepa',
  MissingSwiftForSepa: 'missing_swift_for_sepa',
  MissingCountryForSepa: 'missing_country_for_sepa',
  MissingCityForSepa: 'missing_city_for_sepa',
  MissingPostalCodeForSepa: 'missing_postal_code_for_sepa',
  MissingAddressForSepa: 'missing_address_for_sepa',
  MissingAccountHolderForFasterPayments: 'missing_account_holder_for_faster_payments',
  MissingAccountNumberForFasterPayments: 'missing_account_number_for_faster_payments',
  MissingSortCodeForFasterPayments: 'missing_sort_code_for_faster_payments',
  MissingAccountHolderForAch: 'missing_account_holder_for_ach',
  MissingAccountNumberForAch: 'missing_account_number_for_ach',
  MissingRoutingNumberForAch: 'missing_routing_number_for_ach',
  MissingAccountTypeForAch: 'missing_account_type_for_ach',
  UnsupportedPaymentIntermediary: 'unsupported_payment_intermediary',
  MissingDetailsForWiseIntermediary: 'missing_details_for_wise_payment_intermediary',
  MissingAccountHolderForWiseIntermediary: 'missing_account_holder_for_wise_payment_intermediary',
} as const;
export type UserBankAccountCreateOrUpdateErrorCode = ValueOf<
  typeof UserBankAccountCreateOrUpdateErrorCode
>;

export const UserBankAccountDeleteErrorCode = {
  UserNotFound: 'user_not_found',
} as const;
export type UserBankAccountDeleteErrorCode = ValueOf<typeof UserBankAccountDeleteErrorCode>;
