import { FLAT_RATE_KEY } from '#/contracts/mileage/flatRateKey';
import { MileageRateType, UpToNoLimitValue } from '#/contracts/mileage/Mileage';
import type { AppliedRates } from '#/contracts/records/mileage';
import { sortThresholds } from '#/stores/mileage/sortThresholds';

export interface PaidTrip {
  appliedRates: AppliedRates;
  totalAmount: number;
}

interface Trip {
  distance: number;
  type: MileageRateType;
  /** The vehicle's rates, keyed by the upper bound of each distance band. */
  rates: Record<string, number | string>;
  /** The distance already driven, from which the bands continue to count. */
  accumulated: number;
}

/**
 * Computes the payment for a trip. Each band ends at its key, and the trip starts at the
 * accumulated distance; anything beyond the last band is unpaid. Returns undefined if it meets an
 * invalid rate.
 */
export function applyRates({ distance, type, rates, accumulated }: Trip): PaidTrip | undefined {
  const thresholds = Object.keys(rates).sort(sortThresholds);
  const applied: Record<string, AppliedRates['rates'][string]> = {};
  let total = 0;
  let covered = accumulated;
  let remaining = distance;

  for (const threshold of thresholds) {
    if (remaining <= 0) break;
    const rate = readRate(rates[threshold]);
    if (rate === undefined) return undefined;
    const room = type === MileageRateType.Flat ? Infinity : upperBoundOf(threshold) - covered;
    if (room <= 0) continue;
    const portion = Math.min(room, remaining);
    remaining -= portion;
    covered += portion;
    const paidDistance = roundTo(portion, 2);
    if (paidDistance <= 0) continue;
    total += roundTo(paidDistance * rate, 2);
    const key = type === MileageRateType.Flat ? FLAT_RATE_KEY : threshold;
    applied[key] = { rate, distance: paidDistance };
  }
  return {
    appliedRates: { type, thresholdDefinitions: thresholds, rates: applied },
    totalAmount: total,
  };
}

const upperBoundOf = (threshold: string) =>
  threshold === UpToNoLimitValue ? Infinity : Number(threshold);

function readRate(value: number | string | undefined) {
  const rate = Number(value);
  return rate >= 0 ? rate : undefined;
}

/** Rounds the exact binary value: 2.675 is stored as slightly less, so it becomes 2.67. */
export const roundTo = (value: number, decimals: number) => Number(value.toFixed(decimals));
