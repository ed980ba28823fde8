import type { TeamRecord } from '#/stores/teams/TeamStore';

export type TeamIndex = Record<string, TeamRecord>;

export const createTeamIndex = (teams: TeamRecord[]): TeamIndex =>
  Object.fromEntries(teams.map((team) => [team.id, team]));

/** Whether the expense's owner belongs to the team or to one of its descendants. */
export function isPartOfSelectTreeDFS(
  team: TeamRecord,
  index: TeamIndex,
  employeeTeams: TeamRecord[],
): boolean {
  return (
    employeeTeams.some(({ id }) => id === team.id) ||
    hasSelectableSubTeamsDFS(team, index, employeeTeams)
  );
}

export function hasSelectableSubTeamsDFS(
  { childrenIds }: TeamRecord,
  index: TeamIndex,
  employeeTeams: TeamRecord[],
): boolean {
  return (childrenIds ?? []).some((id) => {
    const child = index[id];
    return Boolean(child && isPartOfSelectTreeDFS(child, index, employeeTeams));
  });
}

/** Returns a level's teams. The parent team comes first if the owner can select it too. */
export function getTeamsForLevel(
  employeeTeams: TeamRecord[],
  index: TeamIndex,
  subTeamId?: string,
): TeamRecord[] {
  const below = Object.values(index).filter(
    (team) =>
      (team.parentId || undefined) === subTeamId &&
      isPartOfSelectTreeDFS(team, index, employeeTeams),
  );
  return [...employeeTeams.filter(({ id }) => id === subTeamId), ...below];
}
