import { DistanceUnit, MileageRateType, UpToNoLimitValue } from '#/contracts/mileage/Mileage';
import type { ExpenseMileage } from '#/contracts/records/mileage';
import type { ExpensePerDiem } from '#/contracts/records/perDiem';
import type { Wire } from '#/contracts/Wire';
import { dayAt } from './dates';
import { tripDays } from './tripDays';

/** A drive from Bristol to Cardiff, paid with 19.80 pounds. */
export const driveToCardiff = (): ExpenseMileage => ({
  route: {
    stops: [
      {
        id: 'A',
        isCurrentLocation: false,
        label: '14 Welsh Back, Bristol BS1 4RX, UK',
        coordinates: { latitude: '51.4536', longitude: '-2.5973' },
      },
      {
        id: 'B',
        isCurrentLocation: false,
        label: 'Castle Street, Cardiff CF10 3RB, UK',
        coordinates: { latitude: '51.4816', longitude: '-3.1791' },
      },
    ],
    polyline: '_p`yHbhzNohHnmCwiMbpG{wEckBz{C~qcArkHrxXrsIbsH',
  },
  isRoundTrip: false,
  distance: 44,
  distanceUnit: DistanceUnit.Miles,
  editedDistance: 44,
  vehicleType: 'Car',
  appliedRates: {
    type: MileageRateType.Threshold,
    thresholdDefinitions: ['250', UpToNoLimitValue],
    rates: { 250: { rate: 0.45, distance: 44 } },
  },
});

/** Three days in Oslo, one breakfast paid by somebody else: 168 pounds. */
export function tripToOslo(startedDaysAgo: number): Wire<ExpensePerDiem> {
  const bristol = {
    addressLabel: 'Bristol, UK',
    city: 'Bristol',
    countryCode: 'GBR',
    timezone: 'Europe/London',
  };
  const oslo = {
    addressLabel: 'Oslo, Norway',
    city: 'Oslo',
    countryCode: 'NOR',
    timezone: 'Europe/Oslo',
  };
  const stops = [
    { ...bristol, date: dayAt(startedDaysAgo, '07:30') },
    { ...oslo, date: dayAt(startedDaysAgo, '12:15') },
    { ...bristol, date: dayAt(startedDaysAgo - 2, '19:40') },
  ];
  const days = tripDays(stops).map((day, index) => ({
    ...day,
    appliedRules: index === 1 ? [{ ruleId: 'uk-trips-breakfast' }] : [],
  }));
  return { stops, days };
}
