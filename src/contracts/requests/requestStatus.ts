/*
 * Lists the states of a request, with the same values as ExpenseApprovalRequestStatus, so the two
 * types accept each other.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const RequestStatus = {
  Draft: 'draft',
  Pending: 'pending',
  Approved: 'approved',
  Rejected: 'rejected',
  Cancelled: 'cancelled',
} as const;
export type RequestStatus = ValueOf<typeof RequestStatus>;
