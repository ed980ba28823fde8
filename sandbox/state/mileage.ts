import { FLAT_RATE_KEY } from '#/contracts/mileage/flatRateKey';
import {
  DistanceUnit,
  MileageRateType,
  MileageThresholdType,
  UpToNoLimitValue,
} from '#/contracts/mileage/Mileage';
import type { MileageConfig } from '#/contracts/records/mileage';

/** By account. */
export const createMileage = (): Record<string, MileageConfig> => ({
  'halden-uk': {
    distanceUnit: DistanceUnit.Miles,
    expenseCurrency: 'GBP',
    ratesConfig: {
      rateType: MileageRateType.Threshold,
      thresholdType: MileageThresholdType.Accumulating,
      vehicles: {
        Car: { rates: { 250: 0.45, [UpToNoLimitValue]: 0.25 } },
        Motorcycle: { rates: { [UpToNoLimitValue]: 0.24 } },
        Bicycle: { rates: { [UpToNoLimitValue]: 0.2 } },
      },
    },
  },
  'halden-de': {
    distanceUnit: DistanceUnit.Kilometers,
    expenseCurrency: 'EUR',
    ratesConfig: {
      rateType: MileageRateType.Flat,
      thresholdType: MileageThresholdType.PerTrip,
      vehicles: { Auto: { rates: { [FLAT_RATE_KEY]: 0.3 } } },
    },
  },
  'halden-us': {
    distanceUnit: DistanceUnit.Miles,
    expenseCurrency: 'USD',
    ratesConfig: {
      rateType: MileageRateType.Threshold,
      thresholdType: MileageThresholdType.PerTrip,
      vehicles: { Car: { rates: { 100: '0.67', [UpToNoLimitValue]: '0.4' } } },
    },
  },
});
