/*
 * Holds the sources of tax rates and the codes for refused ones.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const TaxRateSource = {
  Default: 'default',
  External: 'external',
} as const;
export type TaxRateSource = ValueOf<typeof TaxRateSource>;

/**
 * Keys equal values, so a received code can be looked up directly.
 */
export const TaxRateErrorCode = {
  duplicate_code: 'duplicate_code',
  invalid_rate: 'invalid_rate',
  invalid_code: 'invalid_code',
  invalid_name: 'invalid_name',
} as const;
export type TaxRateErrorCode = ValueOf<typeof TaxRateErrorCode>;
