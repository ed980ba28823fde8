import type * as Mileage from '#/contracts/mileage/Mileage';

export interface MileageConfig {
  readonly distanceUnit: Mileage.DistanceUnit;
  readonly expenseCurrency: string;
  readonly ratesConfig: {
    readonly rateType: Mileage.MileageRateType;
    readonly thresholdType: Mileage.MileageThresholdType;
    /** Keyed by vehicle name. Each rate is keyed by the upper bound of its distance band. */
    readonly vehicles: Readonly<
      Record<string, { readonly rates: Readonly<Record<string, number | string>> }>
    >;
  };
}

export interface AppliedRates {
  readonly type: Mileage.MileageRateType;
  readonly thresholdDefinitions?: readonly string[];
  readonly rates: Readonly<Record<string, { readonly rate: number; readonly distance: number }>>;
}

export interface MileageStop {
  /** A capital letter for the stop's position in the route: "A", "B" and so on. */
  readonly id: string;
  readonly isCurrentLocation: boolean;
  readonly coordinates: { readonly latitude: string; readonly longitude: string };
  readonly label: string;
}

/** The mileage part of an expense. */
export interface ExpenseMileage {
  readonly route: { readonly stops: readonly MileageStop[]; readonly polyline: string };
  readonly isRoundTrip: boolean;
  readonly distance: number;
  readonly distanceUnit: Mileage.DistanceUnit;
  readonly editedDistance: number;
  readonly vehicleType: string;
  readonly appliedRates: AppliedRates;
}
