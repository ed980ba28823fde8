import type { TFunction } from 'i18next';

import { Action } from '#/contracts/auditLogs/cardRequestActions';
import type { CardRequestRecord } from '#/contracts/records/requests';
import { RequestApprovalType } from '#/contracts/requests/approvals';
import { RequestStatus } from '#/contracts/requests/requestStatus';
import type { MessageKey } from '#/i18n/languages';
import { colors } from '#/ui/theme/theme';

/** Returns the status text and colour for a step of a fund, ATM or card request. */
export const describeCardRequestStep =
  (t: TFunction, createKey: MessageKey) =>
  (action: string): { status: string; color: string } => {
    switch (action) {
      case Action.Create:
        return { status: t(createKey), color: colors.dark_neutral_6 };
      case Action.Approve:
        return { status: t('requests:status.approved'), color: colors.primary_4 };
      case Action.Reject:
        return { status: t('requests:status.rejected'), color: colors.danger_4 };
      case Action.Cancel:
        return { status: t('requests:status.canceled'), color: colors.dark_neutral_6 };
      default:
        return { status: '', color: colors.dark_neutral_6 };
    }
  };

/** Returns who must approve next, or undefined once the request is no longer pending. */
export function awaitedApprover(
  { status, approvalRules = [] }: CardRequestRecord,
  isApprover: boolean,
  t: TFunction,
): string | undefined {
  if (status !== RequestStatus.Pending) return undefined;
  if (isApprover) return t('common:you');
  const [rule] = approvalRules;
  if (rule?.userId) return rule.userName || t('common:unknownUser');
  if (rule?.type === RequestApprovalType.TeamManager) return t('requests:teamManager');
  if (rule?.type === RequestApprovalType.Group) return rule.groupName || 'Group member';
  return t('requests:anyAdministrator');
}
