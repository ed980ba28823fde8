import { UpToNoLimitValue } from '#/contracts/mileage/Mileage';

/** Orders the keys of a table of rates: by distance, the open-ended band last. */
export function sortThresholds(first: string, second: string): number {
  if (first === second) return 0;
  if (first === UpToNoLimitValue) return 1;
  return second === UpToNoLimitValue ? -1 : Number(first) - Number(second);
}
