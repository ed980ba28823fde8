import type { TeamRecord } from '#/stores/teams/TeamStore';

import { createTeamIndex, getTeamsForLevel, hasSelectableSubTeamsDFS } from './teamTree';

const team = (id: string, parentId: string | null, childrenIds: string[] | null = null) =>
  ({ id, parentId, childrenIds }) as TeamRecord;

const sales = team('sales', null, ['north', 'south']);
const north = team('north', 'sales');
const company = team('company', null, ['works']);
const works = team('works', 'company', ['night']);
const night = team('night', 'works');
const index = createTeamIndex([
  sales,
  north,
  team('south', 'sales'),
  company,
  works,
  night,
  team('others', null),
]);

test.each([
  ['those that lead to the owner, at the top', undefined, ['sales', 'company']],
  ['the team itself first, on its own level', 'sales', ['sales', 'north']],
  ['only the way down, below a team of others', 'company', ['works']],
])('a level lists %s', (_rule, parentId, ids) => {
  const found = getTeamsForLevel([night, north, sales], index, parentId);
  expect(found.map(({ id }) => id)).toEqual(ids);
  expect(hasSelectableSubTeamsDFS(north, index, [night, north, sales])).toBe(false);
});
