/*
 * Lists who can approve a request and how several approval rules combine. Each constant shares its
 * name with a type made from its values.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * The key TeamManager has the value "manager", so don't derive one from the other.
 */
export const RequestApprovalType = {
  Automatic: 'automatic',
  Admin: 'admin',
  Accountant: 'accountant',
  AccountantAndAdmin: 'accountant_and_admin',
  CustomFieldManager: 'custom_field_manager',
  Group: 'group',
  TeamManager: 'manager',
  User: 'user',
} as const;
export type RequestApprovalType = ValueOf<typeof RequestApprovalType>;

/**
 * The value "most_relevant_rule" differs from the "most_relevant" of ExpenseWorkflowPolicyMode, so
 * these two modes are not interchangeable.
 */
export const RequestApprovalMode = {
  BottomChain: 'bottom_chain',
  ConcurrentApproval: 'concurrent_approval',
  MostRelevantRule: 'most_relevant_rule',
} as const;
export type RequestApprovalMode = ValueOf<typeof RequestApprovalMode>;
