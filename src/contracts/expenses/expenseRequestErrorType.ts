/*
 * Lists the failures of expense requests. The values carry the prefix 'ExpenseRequest_', which the
 * keys lack, so a key can't stand in for its code.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * ExpenseNotFound and NotFound are separate codes. The entries with Already each name a state the
 * request is in, such as approved or recalled.
 */
export const ExpenseRequestErrorType = {
  ExpenseNotFound: 'ExpenseRequest_ExpenseNotFound',
  NotFound: 'ExpenseRequest_NotFound',
  NoFxRate: 'ExpenseRequest_NoFxRate',
  ExpenseRelatedToNotExistingPO: 'ExpenseRequest_ExpenseRelatedToNotExistingPO',
  ExpenseRequestAlreadyPendingApproval: 'ExpenseRequest_ExpenseRequestAlreadyPendingApproval',
  ExpenseRequestAlreadyApproved: 'ExpenseRequest_ExpenseRequestAlreadyApproved',
  ExpenseRequestAlreadyRejected: 'ExpenseRequest_ExpenseRequestAlreadyRejected',
  ExpenseRequestAlreadyCancelled: 'ExpenseRequest_ExpenseRequestAlreadyCancelled',
  ExpenseRequestAlreadyReturned: 'ExpenseRequest_ExpenseRequestAlreadyReturned',
  ExpenseRequestAlreadyRecalled: 'ExpenseRequest_ExpenseRequestAlreadyRecalled',
} as const;
export type ExpenseRequestErrorType = ValueOf<typeof ExpenseRequestErrorType>;
