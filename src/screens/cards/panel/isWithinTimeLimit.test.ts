import '#/i18n/i18n';
import type { SpendTimeLimit, Weekday } from '#/contracts/records/cards';
import { isWithinTimeLimit } from '#/screens/cards/panel/isWithinTimeLimit';

afterEach(() => jest.useRealTimers());

const weekdays: Weekday[] = [
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
  'sunday',
];

const workingHours: SpendTimeLimit = {
  timezone: 'Europe/Sofia',
  days: [
    { dayOfWeek: 'monday', rangeFrom: '09:00', rangeTo: '17:00' },
    { dayOfWeek: 'wednesday', rangeFrom: '12:00', rangeTo: '13:00' },
  ],
};

test.each([
  ['2026-03-04T13:30:00Z', true],
  ['2026-03-04T06:59:59Z', false],
  ['2026-03-04T15:00:00Z', true],
  ['2026-03-04T15:00:01Z', false],
  ['2026-03-07T13:30:00Z', false],
  ['2026-03-03T22:30:00Z', false],
])('at %s the hours hold: %s', (now, expected) => {
  jest.useFakeTimers({ now: new Date(now) });
  expect(isWithinTimeLimit(workingHours)).toBe(expected);
  expect(isWithinTimeLimit({ ...workingHours, days: [] })).toBe(false);
});

test('hours on a clock that the phone does not know don’t hold', () => {
  const everyDay = weekdays.map((dayOfWeek) => ({
    dayOfWeek,
    rangeFrom: '00:00',
    rangeTo: '23:59',
  }));
  expect(isWithinTimeLimit({ timezone: 'Europe/Atlantis', days: everyDay })).toBe(false);
});
