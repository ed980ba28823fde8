/*
 * Checks that a filter parameter comes back unchanged, or parsed if it is a date, and that a wrong
 * type is refused with an exact message.
 */
import { FilterParams } from '#/contracts/filters/expenseFilters';
import { extractParamFromJson } from '#/contracts/filters/extractParamFromJson';
import type { FilterParamValue } from '#/contracts/filters/filterSegment';

/**
 * An invalid text gives a Date whose time is NaN rather than an exception, so the helper throws
 * itself to reach the error path for dates.
 */
function parseDate(text: string): Date {
  const date = new Date(text);
  if (Number.isNaN(date.getTime())) throw new RangeError('no date');
  return date;
}

const extract = (name: FilterParams, value: FilterParamValue) =>
  extractParamFromJson(parseDate, name, 'some_filter', { [name]: value });

// Includes 0, an empty text, an empty array and null, so that a truthiness check can't replace the
// type checks.
test.each<[FilterParams, FilterParamValue]>([
  [FilterParams.ExpenseAmount, 0],
  [FilterParams.Note, ''],
  [FilterParams.FuturePeriodDays, '7'],
  [FilterParams.ApprovalStatus, []],
  [FilterParams.ApprovalStatus, ['Approved', 'Pending']],
  [FilterParams.CustomFieldId, null],
])('%s accepts %j', (name, value) => {
  expect(extract(name, value)).toEqual(value);
});

test('a date comes back parsed', () => {
  expect(extract(FilterParams.Date, '2024-02-29')).toEqual(new Date('2024-02-29'));
});

// Falsy values are reported as undefined: both 0 and null end up so. An array is joined with
// commas, and its null leaves a gap, as in 'Approved,1,,true'.
test.each<[FilterParams, FilterParamValue, string]>([
  [FilterParams.Date, 'soon', 'one param that is a date and param is soon'],
  [FilterParams.Date, 0, 'one param that is a date and param is undefined'],
  [FilterParams.FuturePeriodDays, 7, 'one param that is a string and param is 7'],
  [FilterParams.Note, null, 'one param that is a string and param is undefined'],
  [FilterParams.Vat, '12.5', 'one param that is a number and param is 12.5'],
  [
    FilterParams.ApprovalStatus,
    ['Approved', 1, null, true],
    'a param that should be an array but param is Approved,1,,true',
  ],
])('%s refuses %j', (name, value, reason) => {
  expect(() => extract(name, value)).toThrow(
    new Error(`expense-filter: some_filter has ${reason}`),
  );
});

// Missing params and a missing key give the same error.
test.each([undefined, {}])('a parameter missing from %j is refused', (params) => {
  expect(() => extractParamFromJson(parseDate, FilterParams.Note, 'some_filter', params)).toThrow(
    new Error('expense-filter: some_filter has one param that is not undefined'),
  );
});
