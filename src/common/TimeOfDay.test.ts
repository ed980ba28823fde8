import { TimeOfDay } from '#/common/TimeOfDay';

it.each([
  ['00:00:00', 0],
  ['08:30', 30_600_000],
  ['23:59:59', 86_399_000],
  ['24:00:00', NaN],
  ['8:30', NaN],
  ['', NaN],
])('%j is %d ms after midnight', (text, milliseconds) => {
  expect(TimeOfDay.fromISOTime(text).milliseconds()).toBe(milliseconds);
});
