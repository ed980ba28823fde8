import type { TFunction } from 'i18next';

import { ApprovalType } from '#/contracts/cards/SpendPolicies';
import type { ApprovalRule } from '#/contracts/records/cards';

export function mapApprovalRuleToLabel(
  { approvalType, userName, groupName }: ApprovalRule,
  t: TFunction,
): string {
  switch (approvalType) {
    case ApprovalType.Manager:
      return t('cards:fundRequests.teamManager');
    case ApprovalType.User:
      return userName || t('cards:fundRequests.unknownUser');
    case ApprovalType.Group:
      return groupName || 'Group member';
    default:
      return t('cards:fundRequests.anyAdmin');
  }
}
