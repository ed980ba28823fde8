/*
 * Gives the error codes for saving a supplier's bank account, and passes on the account types and
 * payment schemes so that callers can import them from the same place.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export { BankAccountType, BankAccountsPaymentScheme } from '#/contracts/payments/paymentSources';

/**
 * Most codes name one missing field and the payment scheme that needs it, so the same field has a
 * separate code per scheme: a missing IBAN gives "missing_iban_for_sepa" or
 * "missing_iban_for_bisera". A form that maps codes to fields must therefore handle each variant.
 * The codes for an invalid scheme, missing bank details and a missing supplier VAT or name belong
 * to no single scheme.
 */
export const SupplierBankAccountCreateOrUpdateErrorCode = {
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
  MissingSupplierVatOrSupplierName: 'missing_supplier_vat_or_supplier_name',
  MissingIbanForBisera: 'missing_iban_for_bisera',
  MissingSwiftForBisera: 'missing_swift_for_bisera',
  MissingAccountHolderForBisera: 'missing_account_holder_for_bisera',
  MissingAccountHolderForAch: 'missing_account_holder_for_ach',
  MissingAccountNumberForAch: 'missing_account_number_for_ach',
  MissingRoutingNumberForAch: 'missing_routing_number_for_ach',
  MissingAccountTypeForAch: 'missing_account_type_for_ach',
} as const;
export type SupplierBankAccountCreateOrUpdateErrorCode = ValueOf<
  typeof SupplierBankAccountCreateOrUpdateErrorCode
>;
