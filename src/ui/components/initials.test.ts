import { initialsOf } from '#/ui/components/initials';

test.each([
  [['anna', 'maria', 'smith'], 'AM'],
  [['', 'smith'], 'S'],
  [[undefined, 'Smith'], 'S'],
  [['ßeta', 'Alt'], 'SS'],
  [['𝒜nna', 'Smith'], '𝒜S'],
  [[], ''],
])('%j has the initials %j', (names, initials) => {
  expect(initialsOf(names)).toBe(initials);
});
