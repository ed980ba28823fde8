import dayjs from '#/i18n/dayjs';

import { TripStops } from './TripStops';

const SOFIA = 'Europe/Sofia';
const LONDON = 'Europe/London';
const TOKYO = 'Asia/Tokyo';
const HONOLULU = 'Pacific/Honolulu';
const PAGO_PAGO = 'Pacific/Pago_Pago';
const APIA = 'Pacific/Apia';

/** Builds a trip from local times, plus an empty last stop so that each stop keeps its zone. */
function tripThrough(...stops: [timezone: string, time: string][]) {
  const trip = new TripStops();
  while (trip.entries.length <= stops.length) trip.add();
  stops.forEach(([timezone, time], index) => {
    trip.setPlace(index, { description: timezone, city: '', countryA3Code: 'XXX', timezone });
    trip.setDate(index, dayjs(time).toDate());
  });
  return trip;
}

test.each([
  ['westwards in an hour, by the clocks', SOFIA, '03-05 10:00', LONDON, '03-05 11:00', false],
  ['westwards in no time, by the clocks', SOFIA, '03-05 10:00', LONDON, '03-05 10:00', false],
  ['westwards in no time at all', SOFIA, '03-05 10:00', LONDON, '03-05 08:00', true],
  ['eastwards before having left', LONDON, '03-05 10:00', SOFIA, '03-05 11:30', true],
  ['eastwards a minute after', LONDON, '03-05 10:00', SOFIA, '03-05 12:01', false],
  ['to the day before, across the date line', TOKYO, '03-05 20:00', HONOLULU, '03-05 08:00', false],
  ['to the next day in an hour, across it', PAGO_PAGO, '03-05 10:00', APIA, '03-06 12:00', false],
  ['to the next day in no time, across it', PAGO_PAGO, '03-05 10:00', APIA, '03-06 10:00', true],
  ['twice at the same time in one place', LONDON, '03-05 10:00', LONDON, '03-05 10:00', true],
])('%s', (_, from, start, to, end, isTooEarly) => {
  const trip = tripThrough([from, `2026-${start}`], [to, `2026-${end}`]);
  expect(trip.isTooEarly(1)).toBe(isTooEarly);
  expect([trip.isTooEarly(0), trip.isTooEarly(2)]).toEqual([false, false]);
});

test('the last stop counts by the clocks of the first, as it is sent', () => {
  const trip = tripThrough([SOFIA, '2026-03-05 10:00'], [LONDON, '2026-03-05 10:00']);
  expect(trip.isTooEarly(1)).toBe(false);
  expect([0, 1, 2].map(trip.canRemove)).toEqual([false, true, true]);
  trip.remove(2);
  expect(trip.isTooEarly(1)).toBe(true);
  expect(trip.complete?.map(({ date }) => date.toISOString())).toEqual([
    '2026-03-05T08:00:00.000Z',
    '2026-03-05T08:00:00.000Z',
  ]);
});

test('a place that is not known well enough changes nothing', () => {
  const trip = tripThrough([SOFIA, '2026-03-05 10:00']);
  const { entries } = trip;
  trip.setPlace(0, { description: 'Somewhere', city: '', countryA3Code: 'XXX', timezone: '' });
  expect(trip.entries).toBe(entries);
});
