/*
 * Holds the tables and limits that the payment validators look up: the field rules by currency,
 * the currencies by provider, and the largest amounts of two schemes. A payment has to pass the
 * currency table before its field rules are consulted.
 */
import {
  BgnNotAllowedKeysErrors,
  BgnRequiredKeysErrors,
  EurNotAllowedKeysErrors,
  EurRequiredKeysErrors,
  GbpNotAllowedKeysErrors,
  GbpRequiredKeysErrors,
  UsdNotAllowedKeysErrors,
  UsdRequiredKeysErrors,
  type KeysErrors,
} from '#/common/validators/paymentDetailsContracts';
import type { CurrencyRules } from '#/common/validators/providerRules';
import { Currency } from '#/contracts/general/currencies';
import type { Provider } from '#/contracts/payments/providers';

/**
 * Currencies without an entry are refused when the fields are checked, even if a provider supports
 * them.
 */
export const KEYS_ERRORS: CurrencyRules<{ required: KeysErrors; notAllowed: KeysErrors }> = {
  EUR: { required: EurRequiredKeysErrors, notAllowed: EurNotAllowedKeysErrors },
  GBP: { required: GbpRequiredKeysErrors, notAllowed: GbpNotAllowedKeysErrors },
  USD: { required: UsdRequiredKeysErrors, notAllowed: UsdNotAllowedKeysErrors },
  BGN: { required: BgnRequiredKeysErrors, notAllowed: BgnNotAllowedKeysErrors },
};

const ALL_CURRENCIES = Object.values(Currency);

/**
 * The Record type demands an entry for each provider, so wirecard has an empty list and refuses
 * every currency. RON, PLN and DKK have no field rules, so they only get through with an
 * intermediary.
 */
export const SUPPORTED_CURRENCIES: Readonly<Record<Provider, readonly Currency[]>> = {
  paynetics: ['BGN', 'EUR', 'GBP', 'USD'],
  mor: ['EUR', 'GBP'],
  marqeta_crb: ['USD'],
  demo: ALL_CURRENCIES,
  'demo-2': ALL_CURRENCIES,
  wirecard: [],
  marqeta_paynetics: ['BGN', 'GBP', 'EUR', 'RON', 'USD', 'PLN', 'DKK'],
  marqeta_emi: ['EUR'],
};

/** The maximum amount of one payment: in Bulgarian lev for BISERA, and in US dollars for ACH. */
export const BISERA_SCHEME_PAYMENT_LIMIT = 100_000;
/**
 * Both limits are inclusive: 250,000 passes and 250,001 doesn't.
 */
export const CRB_ACH_PAYMENT_LIMIT = 250_000;
