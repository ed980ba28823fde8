import type { RootStore } from '#/app/RootStore';
import type { TeamRecord } from '#/stores/teams/TeamStore';

/**
 * Returns the user's teams in the account. Only the current account's teams are loaded, so any
 * other account gives an empty list.
 */
export function teamsIn(
  accountId: string | undefined,
  userId: string,
  { accountStore, teamStore }: Pick<RootStore, 'accountStore' | 'teamStore'>,
): TeamRecord[] {
  return accountStore.account?.id === accountId ? teamStore.getTeamsByUserId(userId) : [];
}
