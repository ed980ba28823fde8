import type { TFunction } from 'i18next';

import {
  PurchaseOrderAuditLogAction as Action,
  PurchaseOrderStatus,
  PurchaseOrderWorkflowPolicyType as Policy,
} from '#/contracts/purchaseOrders/PurchaseOrders';
import type { PurchaseOrderRecord } from '#/contracts/records/purchaseOrders';
import type { MessageKey } from '#/i18n/languages';
import { colors } from '#/ui/theme/theme';

const steps: Record<string, { key: MessageKey; color: string } | undefined> = {
  [Action.PurchaseOrderSubmitForApproval]: {
    key: 'requests:status.submitted',
    color: colors.dark_neutral_6,
  },
  [Action.PurchaseOrderApprove]: { key: 'requests:status.approved', color: colors.primary_4 },
  [Action.PurchaseOrderReject]: { key: 'requests:status.rejected', color: colors.danger_4 },
  [Action.PurchaseOrderReturn]: { key: 'requests:status.returned', color: colors.warning_4 },
};

const awaited: Partial<Record<Policy, MessageKey>> = {
  [Policy.Accountant]: 'requests:anyAccountant',
  [Policy.AccountantAndAdmin]: 'requests:anyAccountantOrAdministrator',
  [Policy.TeamManager]: 'requests:teamManager',
  [Policy.CustomFieldManager]: 'requests:customFieldManager',
};

export const describePurchaseOrderStep = (t: TFunction) => (action: string) => {
  const { key, color = colors.dark_neutral_6 } = steps[action] ?? {};
  return { status: key ? t(key) : '', color };
};

/** Returns who must approve next, or undefined once the order is no longer pending. */
export function awaitedPurchaseOrderApprover(
  { status, approvalProcessWaitingFor }: PurchaseOrderRecord,
  canApprove: boolean,
  t: TFunction,
): string | undefined {
  if (status !== PurchaseOrderStatus.PendingApproval) return undefined;
  if (canApprove) return t('common:you');
  const rule = approvalProcessWaitingFor?.approvalRules?.[0];
  if (rule?.type === Policy.User) return rule.approvers?.[0]?.names || t('common:unknownUser');
  return t((rule && awaited[rule.type]) ?? 'requests:anyAdministrator');
}
