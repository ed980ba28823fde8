import { MileageRateType, UpToNoLimitValue } from '#/contracts/mileage/Mileage';

import { applyRates, roundTo } from './applyRates';

const openEnded = { [UpToNoLimitValue]: 0.2, 100: 0.3 };
const limited = { 200: '0.2', 100: '0.3' };

test.each([
  ['up to a bound', openEnded, 0, 100, { 100: 100 }, 30],
  ['across a bound', openEnded, 0, 150, { 100: 100, [UpToNoLimitValue]: 50 }, 40],
  ['counting on from earlier trips', openEnded, 80, 50, { 100: 20, [UpToNoLimitValue]: 30 }, 12],
  ['beyond the first band already', openEnded, 150, 50, { [UpToNoLimitValue]: 50 }, 10],
  ['exactly at a bound already', openEnded, 100, 1, { [UpToNoLimitValue]: 1 }, 0.2],
  ['unpaid beyond the last band', limited, 0, 250, { 100: 100, 200: 100 }, 50],
  ['too little of a band to count', openEnded, 99.999, 10, { [UpToNoLimitValue]: 10 }, 2],
  ['a negative distance', openEnded, 0, -5, {}, 0],
])('%s', (_, rates, accumulated, distance, bands, total) => {
  const paid = applyRates({ type: MileageRateType.Threshold, rates, accumulated, distance });
  const distances = Object.entries(paid?.appliedRates.rates ?? {}).map(([key, band]) => [
    key,
    band.distance,
  ]);
  expect(Object.fromEntries(distances)).toEqual(bands);
  expect(paid?.totalAmount).toBeCloseTo(total, 10);
});

test.each(['0', UpToNoLimitValue])('a flat rate keyed "%s" pays the whole distance', (key) => {
  const trip = { type: MileageRateType.Flat, rates: { [key]: 0.3 }, accumulated: 900 };
  expect(applyRates({ ...trip, distance: 44.4 })).toEqual({
    appliedRates: {
      type: MileageRateType.Flat,
      thresholdDefinitions: [key],
      rates: { 0: { rate: 0.3, distance: 44.4 } },
    },
    totalAmount: 13.32,
  });
});

test.each([-1, 'much', undefined])('a rate of %s pays nothing at all', (rate) => {
  const rates = { 10: 0.5, 20: rate as number };
  const trip = { type: MileageRateType.Threshold, rates, accumulated: 0, distance: 15 };
  expect(applyRates(trip)).toBeUndefined();
});

test.each([
  [12.345, 1, 12.3],
  [2.675, 2, 2.67],
  [0.125, 2, 0.13],
  [6.214, 1, 6.2],
])('%d is rounded to %d decimals by its exact value', (value, decimals, rounded) => {
  expect(roundTo(value, decimals)).toBe(rounded);
});
