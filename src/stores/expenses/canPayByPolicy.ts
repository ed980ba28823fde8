import type { AccessControlStore } from '#/access/AccessControlStore';
import type { ExpenseWorkflowPolicy } from '#/contracts/records/expenses';
import { ExpenseWorkflowPolicyType } from '#/contracts/requests/expenseApprovals';

/** Whether the user may pay. The type of the first policy decides which roles or users may. */
export function canPayByPolicy(
  policies: readonly ExpenseWorkflowPolicy[],
  {
    isAccountant,
    isAdmin,
    userId,
  }: Pick<AccessControlStore, 'isAccountant' | 'isAdmin' | 'userId'>,
): boolean {
  switch (policies[0]?.type) {
    case ExpenseWorkflowPolicyType.Accountant:
      return isAccountant;
    case ExpenseWorkflowPolicyType.AccountantAndAdmin:
      return isAccountant || isAdmin;
    case ExpenseWorkflowPolicyType.Admin:
      return isAdmin;
    case ExpenseWorkflowPolicyType.User:
      return userId !== undefined && policies.some((policy) => policy.userId === userId);
    default:
      return false;
  }
}
