import { isGroup } from '#/common/texts';

it.each([
  ['finance_group', true],
  ['Finance_GROUP', true],
  ['group', true],
  ['groups', false],
  ['group_', false],
  ['', false],
  [undefined, false],
])('isGroup(%j) is %s', (text, expected) => {
  expect(isGroup(text)).toBe(expected);
});
