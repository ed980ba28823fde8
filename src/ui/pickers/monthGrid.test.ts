import { addMonths, monthGrid } from './monthGrid';

const days = (year: number, month: number) =>
  monthGrid(new Date(year, month - 1, 15)).map((week) => week.map((day) => day?.getDate() ?? 0));

test('weeks run from Monday to Sunday', () => {
  expect(days(2024, 9).at(0)).toEqual([0, 0, 0, 0, 0, 0, 1]);
  expect(days(2024, 9).at(-1)).toEqual([30, 0, 0, 0, 0, 0, 0]);
  expect(days(2021, 2)).toHaveLength(4);
});

test.each([
  [new Date(2024, 0, 31, 14, 7), 1, new Date(2024, 1, 29, 14, 7)],
  [new Date(2024, 2, 31), -1, new Date(2024, 1, 29)],
  [new Date(2023, 11, 5), 1, new Date(2024, 0, 5)],
])('%s and %i months', (date, count, result) => {
  expect(addMonths(date, count)).toEqual(result);
});
