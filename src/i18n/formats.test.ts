import '#/i18n/zonedDateText';

import { formatAmount } from '#/i18n/amounts';
import { Countries } from '#/i18n/countries';
import {
  getDateFormatted,
  getLocalizedWeekdayName,
  getMonthName,
  getTimeZoneOffset,
  isToday,
  isYesterday,
  setDefaultEndDate,
  setDefaultStartDate,
} from '#/i18n/dates';
import { formatAmount as formatLocaleAmount } from '#/i18n/formatting';

const NBSP = '\u00A0';

afterEach(() => jest.useRealTimers());

test.each([
  [undefined, 'EUR', ''],
  [0, 'EUR', '€0.00'],
  ['', undefined, '0.00'],
  ['12.5', '', '12.50'],
  ['12,', 'EUR', ''],
  [1000000, 'USD', '$1,000,000.00'],
  [-1234.5, 'USD', '$-1,234.50'],
  [-5, 'PLN', '-5.00 zł'],
  [1234.5, 'BGN', '1,234.50 лв.'],
  [1234.5, 'CHF', '1,234.50 CHF'],
  [0.125, undefined, '0.13'],
  [1.005, undefined, '1.00'],
])('amount %j in %j reads "%s"', (amount, currency, text) => {
  expect(formatAmount(amount, currency)).toBe(text);
});

test.each([
  [1234.5, undefined, '1,234.50'],
  [1234.5, 'EUR', '€1,234.50'],
  [1234.5, 'PLN', `1,234.50${NBSP}zł`],
  [1234, 'JPY', '¥1,234'],
  [1234.5, 'CHF', `CHF${NBSP}1,234.50`],
])('amount %j in %j reads "%s" in the platform’s formatting', (amount, currency, text) => {
  expect(formatLocaleAmount(amount, currency)).toBe(text);
});

test.each([
  ['2024-01-15T05:00:00Z', 'America/New_York', '2024-01-15 00:00:00'],
  ['2024-07-15T23:30:05Z', 'Asia/Kolkata', '2024-07-16 05:00:05'],
  ['2024-07-15T00:00:00Z', 'Etc/GMT0', '2024-07-15 00:00:00'],
  ['2024-07-15T12:00:00Z', undefined, '2024-07-15 12:00:00'],
])('%s in %s is %s', (instant, timeZone, text) => {
  expect(new Date(instant).toLocaleString('en-US', { timeZone })).toBe(text);
});

test('other date conversions stay the platform’s', () => {
  const date = new Date('2024-07-15T12:00:00Z');
  const options = { timeZone: 'UTC', dateStyle: 'short' } as const;
  expect(date.toLocaleString('en-US', options)).toBe('7/15/24');
  expect(date.toLocaleString('en-GB', { timeZone: 'UTC' })).toBe('15/07/2024, 12:00:00');
  expect(new Date(NaN).toLocaleString('en-US', { timeZone: 'UTC' })).toBe('Invalid Date');
  expect(getTimeZoneOffset('Asia/Kolkata')).toBe('GMT+5:30');
  expect(getTimeZoneOffset('Europe/Atlantis')).toBe('Europe/Atlantis');
});

test('names of months and weekdays', () => {
  expect(getDateFormatted(new Date(2024, 0, 5))).toBe('January 5, 2024');
  expect(getMonthName(new Date(2024, 4, 31), undefined, 'MMM')).toBe('May');
  expect([1, 2, 12].map((month) => getMonthName(undefined, month))).toEqual([
    'January',
    'February',
    'December',
  ]);
  expect([getLocalizedWeekdayName(0), getLocalizedWeekdayName(6, 'long')]).toEqual([
    'Mon',
    'Sunday',
  ]);
});

test('days relative to now', () => {
  jest.useFakeTimers({ now: new Date(2024, 2, 1, 17, 42) });
  expect([new Date(2024, 2, 1), new Date(2024, 2, 1, 23, 59)].map(isToday)).toEqual([true, true]);
  expect([new Date(2024, 1, 29, 23, 59), new Date(2024, 2, 1)].map(isYesterday)).toEqual([
    true,
    false,
  ]);
  expect(setDefaultStartDate()).toEqual(new Date(2024, 2, 1, 8, 42));
  expect(setDefaultEndDate()).toEqual(new Date(2024, 2, 2, 8, 42));
});

test('countries have the codes that forms and pickers store', () => {
  const find = (code: string) => Countries.find(({ alpha2Code }) => alpha2Code === code);
  expect(find('DE')).toEqual({
    name: 'Germany',
    alpha2Code: 'DE',
    alpha3Code: 'DEU',
    callingCodes: ['49'],
  });
  expect(new Set(Countries.map(({ alpha3Code }) => alpha3Code)).size).toBe(250);
});
