/*
 * Repeats the request actions of expenseAuditActions under shorter keys; AuditLogs exposes them as
 * ExpenseRequests.Action.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const Action = {
  Create: 'expense.request.create',
  Approve: 'expense.request.approve',
  AutoApprove: 'expense.request.autoApprove',
  Reject: 'expense.request.reject',
  Return: 'expense.request.return',
  Recall: 'expense.request.recall',
  Cancel: 'expense.request.cancel',
} as const;
export type Action = ValueOf<typeof Action>;
