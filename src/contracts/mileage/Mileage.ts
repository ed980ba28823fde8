import type { ValueOf } from '#/contracts/ValueOf';

/** The values double as the unit labels shown after a distance. */
export const DistanceUnit = {
  Kilometers: 'km',
  Miles: 'mi',
} as const;
export type DistanceUnit = ValueOf<typeof DistanceUnit>;

export const MileageRateType = {
  Flat: 'flat',
  Threshold: 'threshold',
} as const;
export type MileageRateType = ValueOf<typeof MileageRateType>;

export const MileageThresholdType = {
  Accumulating: 'accumulating',
  PerTrip: 'per_trip',
} as const;
export type MileageThresholdType = ValueOf<typeof MileageThresholdType>;

/** The key of the open-ended last band in a table of rates; all other keys are distances. */
export const UpToNoLimitValue = 'no_limit';

export const AccountConfigSetErrorCodes = {
  InvalidRates: 'invalid_rates',
} as const;
export type AccountConfigSetErrorCodes = ValueOf<typeof AccountConfigSetErrorCodes>;
