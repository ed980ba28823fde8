import type { Weekday } from '#/contracts/records/cards';
import { getContinuousRanges } from '#/screens/cards/limits/getContinuousRanges';
import { getItemsForWidth } from '#/screens/cards/limits/getItemsForWidth';

test.each<[Weekday[], number[][]]>([
  [
    ['friday', 'tuesday', 'monday', 'wednesday', 'saturday', 'monday'],
    [
      [0, 1, 2],
      [4, 5],
    ],
  ],
  [
    ['saturday', 'sunday', 'monday'],
    [[0], [5, 6]],
  ],
])('%j are the runs %j of a week', (days, ranges) => {
  expect(getContinuousRanges(days)).toEqual(ranges);
});

test('from the first name without room on, all are hidden', () => {
  const items = ['Germany', 'France', 'Spain', 'Italy', 'Portugal', 'Netherlands'];
  const { visible, hidden } = getItemsForWidth(items, 38, ', ');
  expect([visible.length, hidden]).toEqual([4, ['Portugal', 'Netherlands']]);
  expect(getItemsForWidth(items, 100, ', ').hidden).toEqual([]);
});
