import type * as Mileage from '#/contracts/mileage/Mileage';

export interface MileageConfig {
  distanceUnit: Mileage.DistanceUnit;
  expenseCurrency: string;
  ratesConfig: {
    rateType: Mileage.MileageRateType;
    thresholdType: Mileage.MileageThresholdType;
    /** By vehicle name; a rate is keyed by the upper bound of its band. */
    vehicles: Record<string, { rates: Record<string, number | string> }>;
  };
}

export interface AppliedRates {
  type: Mileage.MileageRateType;
  thresholdDefinitions?: string[];
  rates: Record<string, { rate: number; distance: number }>;
}

export interface MileageStop {
  /** The capital letter of the stop's position. */
  id: string;
  isCurrentLocation: boolean;
  coordinates: { latitude: string; longitude: string };
  label: string;
}

/** The mileage part of an expense. */
export interface ExpenseMileage {
  route: { stops: MileageStop[]; polyline: string };
  isRoundTrip: boolean;
  distance: number;
  distanceUnit: Mileage.DistanceUnit;
  editedDistance: number;
  vehicleType: string;
  appliedRates: AppliedRates;
}
