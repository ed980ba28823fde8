import type { TFunction } from 'i18next';

import { DistanceUnit, MileageThresholdType } from '#/contracts/mileage/Mileage';

export const distanceUnitShort = (t: TFunction, unit?: DistanceUnit): string =>
  t(unit === DistanceUnit.Miles ? 'expenses:mileage.mi' : 'expenses:mileage.km');

export const distanceUnitSingular = (t: TFunction, unit?: DistanceUnit): string =>
  t(unit === DistanceUnit.Miles ? 'expenses:mileage.mile' : 'expenses:mileage.kilometer');

export function thresholdTypeMap(t: TFunction, type?: MileageThresholdType): string {
  switch (type) {
    case MileageThresholdType.Accumulating:
      return t('expenses:mileage.accumulatingExplanation');
    case MileageThresholdType.PerTrip:
      return t('expenses:mileage.perTripExplanation');
    default:
      return '';
  }
}
