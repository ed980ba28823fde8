/*
 * Lists the approver kinds of a purchase order workflow. Unlike expense policies, it has
 * "requester" but no "group", "on" or "off".
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const PurchaseOrderWorkflowPolicyType = {
  Automatic: 'automatic',
  Admin: 'admin',
  Accountant: 'accountant',
  AccountantAndAdmin: 'accountant_and_admin',
  TeamManager: 'manager',
  CustomFieldManager: 'custom_field_manager',
  User: 'user',
  Requester: 'requester',
} as const;
export type PurchaseOrderWorkflowPolicyType = ValueOf<typeof PurchaseOrderWorkflowPolicyType>;
