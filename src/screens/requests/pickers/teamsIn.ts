import type { RootStore } from '#/app/RootStore';
import type { TeamRecord } from '#/stores/teams/TeamStore';

/** The user's teams in the account that a form is about; only those of the current one are known. */
export function teamsIn(
  accountId: string | undefined,
  userId: string,
  { accountStore, teamStore }: Pick<RootStore, 'accountStore' | 'teamStore'>,
): TeamRecord[] {
  return accountStore.account?.id === accountId ? teamStore.getTeamsByUserId(userId) : [];
}
