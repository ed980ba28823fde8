/*
 * Gathers the values used with open banking: the providers, the ways to identify an account, the
 * account statuses and the error codes. It also passes on the general payment `Provider`, so both
 * provider lists can be imported from here.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export { Provider } from '#/contracts/payments/providers';

/**
 * Separate from the `Provider` exported above. Both contain 'demo', so that string alone doesn't
 * tell which list it came from.
 */
export const OpenBankingProvider = {
  Yapily: 'yapily',
  Plaid: 'plaid',
  Demo: 'demo',
} as const;
export type OpenBankingProvider = ValueOf<typeof OpenBankingProvider>;

/**
 * 'ABA', 'ABA_WIRE', 'ABA_ACH' and 'ROUTING_NUMBER' are four distinct values, so a test for one
 * doesn't match the others.
 */
export const AccountIdentificationType = {
  SortCode: 'SORT_CODE',
  AccountNumber: 'ACCOUNT_NUMBER',
  Iban: 'IBAN',
  Bban: 'BBAN',
  Bic: 'BIC',
  Pan: 'PAN',
  MaskedPan: 'MASKED_PAN',
  Msisdn: 'MSISDN',
  Bsb: 'BSB',
  Ncc: 'NCC',
  Aba: 'ABA',
  AbaWire: 'ABA_WIRE',
  AbaAch: 'ABA_ACH',
  Email: 'EMAIL',
  RollNumber: 'ROLL_NUMBER',
  RoutingNumber: 'ROUTING_NUMBER',
  Blz: 'BLZ',
  Ifs: 'IFS',
  Clabe: 'CLABE',
  Ctn: 'CTN',
  BranchCode: 'BRANCH_CODE',
} as const;
export type AccountIdentificationType = ValueOf<typeof AccountIdentificationType>;

/**
 * These statuses are in capitals, unlike the lower-case error codes below, and a comparison with
 * 'active' would fail.
 */
export const OpenBankingAccountStatus = {
  Active: 'ACTIVE',
  Inactive: 'INACTIVE',
} as const;
export type OpenBankingAccountStatus = ValueOf<typeof OpenBankingAccountStatus>;

export const GetErrors = {
  AccountProviderRecordNotFound: 'account_provider_record_not_found',
  AccountDeleted: 'account_deleted',
  AccountNotFound: 'account_not_found',
} as const;
export type GetErrors = ValueOf<typeof GetErrors>;

export const ProviderErrors = {
  ProviderNotSupported: 'provider_not_supported',
} as const;
export type ProviderErrors = ValueOf<typeof ProviderErrors>;
