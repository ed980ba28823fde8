/*
 * Holds the vocabulary of expense approval: request statuses, workflow policies, the actions open
 * in a workflow, and error codes. The error codes extend the general expense request errors, which
 * are imported under another name because the extended set is exported under the same one. That
 * import has to be a value import, since the object is spread at run time.
 */
import { ExpenseRequestErrorType as MainExpenseRequestErrorType } from '#/contracts/expenses/expenseRequestErrorType';
import type { ValueOf } from '#/contracts/ValueOf';

export const ExpenseApprovalRequestStatus = {
  Draft: 'draft',
  Pending: 'pending',
  Approved: 'approved',
  Rejected: 'rejected',
  Cancelled: 'cancelled',
} as const;
export type ExpenseApprovalRequestStatus = ValueOf<typeof ExpenseApprovalRequestStatus>;

/**
 * Has the same values as RequestApprovalType plus "on" and "off", so a policy type can't be passed
 * as an approval type until those two are ruled out.
 */
export const ExpenseWorkflowPolicyType = {
  Automatic: 'automatic',
  Admin: 'admin',
  Accountant: 'accountant',
  AccountantAndAdmin: 'accountant_and_admin',
  TeamManager: 'manager',
  CustomFieldManager: 'custom_field_manager',
  Group: 'group',
  User: 'user',
  On: 'on',
  Off: 'off',
} as const;
export type ExpenseWorkflowPolicyType = ValueOf<typeof ExpenseWorkflowPolicyType>;

export const ExpenseWorkflowPolicyMode = {
  MostRelevant: 'most_relevant',
  BottomChain: 'bottom_chain',
  ConcurrentApproval: 'concurrent_approval',
} as const;
export type ExpenseWorkflowPolicyMode = ValueOf<typeof ExpenseWorkflowPolicyMode>;

/**
 * These values are in camelCase, unlike the snake_case of the policies above.
 */
export const ExpenseWorkflowAction = {
  Approve: 'approve',
  ApproveWithDiscrepancy: 'approveWithDiscrepancy',
  ApproveWithoutDiscrepancy: 'approveWithoutDiscrepancy',
  Reimburse: 'reimburse',
  Pay: 'pay',
  ConfirmPaymentDetails: 'confirmPaymentDetails',
  Review: 'review',
  ReviewInBulk: 'reviewInBulk',
  Submit: 'submit',
} as const;
export type ExpenseWorkflowAction = ValueOf<typeof ExpenseWorkflowAction>;

export const IExpenseWorkflowPOType = {
  bankPo: 'bankPo',
} as const;
export type IExpenseWorkflowPOType = ValueOf<typeof IExpenseWorkflowPOType>;

/**
 * The extra code comes after the spread, so it would win over an imported entry with the same key.
 * Codes added to the imported set appear here without a change.
 */
export const ExpenseRequestErrorType = {
  ...MainExpenseRequestErrorType,
  UserIsNotAnApprover: 'ExpenseRequest_UserIsNotAnApprover',
} as const;
export type ExpenseRequestErrorType = ValueOf<typeof ExpenseRequestErrorType>;
