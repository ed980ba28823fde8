import type { TFunction } from 'i18next';

import { Action } from '#/contracts/auditLogs/expenseRequestActions';
import type { ExpenseRequestRecord } from '#/contracts/records/expenses';
import {
  ExpenseApprovalRequestStatus,
  ExpenseWorkflowPolicyType as Policy,
} from '#/contracts/requests/expenseApprovals';
import type { MessageKey } from '#/i18n/languages';
import { colors } from '#/ui/theme/theme';

const steps: Record<string, { key: MessageKey; color: string } | undefined> = {
  [Action.Create]: { key: 'requests:status.submitted', color: colors.dark_neutral_6 },
  [Action.Approve]: { key: 'requests:status.approved', color: colors.primary_4 },
  [Action.AutoApprove]: { key: 'requests:status.approved', color: colors.primary_4 },
  [Action.Reject]: { key: 'requests:status.rejected', color: colors.danger_4 },
  [Action.Return]: { key: 'requests:status.returned', color: colors.warning_4 },
  [Action.Recall]: { key: 'requests:status.recalled', color: colors.dark_neutral_6 },
  [Action.Cancel]: { key: 'requests:status.canceled', color: colors.danger_4 },
};

export const describeExpenseStep = (t: TFunction) => (action: string) => {
  const { key, color = colors.dark_neutral_6 } = steps[action] ?? {};
  return { status: key ? t(key) : '', color };
};

/** Returns who must approve next, or undefined once the request is no longer pending. */
export function awaitedExpenseApprover(
  { status, approvalRules = [] }: ExpenseRequestRecord,
  isApprover: boolean,
  t: TFunction,
): string | undefined {
  if (status !== ExpenseApprovalRequestStatus.Pending) return undefined;
  if (isApprover) return t('common:you');
  const [rule] = approvalRules;
  switch (rule?.type) {
    case Policy.Accountant:
      return t('requests:anyAccountant');
    case Policy.AccountantAndAdmin:
      return t('requests:anyAccountantOrAdministrator');
    case Policy.TeamManager:
      return t('requests:teamManager');
    case Policy.User:
      return rule.userName || t('common:unknownUser');
    case Policy.Group:
      return rule.groupName || t('common:unknownUser');
    default:
      return t('requests:anyAdministrator');
  }
}
