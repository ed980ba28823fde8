import { Role } from '#/contracts/accounts/roles';
import { ExpenseWorkflowPolicyType as Rule } from '#/contracts/requests/expenseApprovals';
import { membersOf, roleIn } from '../http/access';
import type { Records } from '../state/records';

interface Requester {
  accountId: string;
  userId: string;
  teamId?: string;
}

/**
 * Who may decide under a rule. Nobody decides on their own request; where a rule leaves nobody,
 * the administrators do, or else the accountants.
 */
export function approversBy(
  records: Records,
  rule: { type: string; userId?: string },
  { accountId, userId, teamId }: Requester,
): string[] {
  const withRole = (...roles: Role[]) =>
    membersOf(records, accountId)
      .filter((member) => roles.some((role) => role === roleIn(member, accountId)))
      .map(({ id }) => id);
  const byType: Record<string, () => string[]> = {
    [Rule.User]: () => (rule.userId ? [rule.userId] : []),
    [Rule.TeamManager]: () => (teamId ? records.teams[teamId]?.managerIds : undefined) ?? [],
    [Rule.Accountant]: () => withRole(Role.Accounting),
    [Rule.AccountantAndAdmin]: () => withRole(Role.Accounting, Role.Admin),
    [Rule.Group]: () => withRole(Role.Accounting),
  };
  const candidates = [
    byType[rule.type]?.() ?? [],
    withRole(Role.Admin),
    withRole(Role.Accounting),
  ].map((ids) => ids.filter((id) => id !== userId));
  return candidates.find((ids) => ids.length > 0) ?? [];
}
