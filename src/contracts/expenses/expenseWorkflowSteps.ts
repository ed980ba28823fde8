/*
 * Defines two sets of workflow steps for expenses, which exist side by side.
 */
import type { ValueOf } from '#/contracts/ValueOf';

/**
 * ForReview has the value 'toReview', not 'forReview'.
 */
export const ExpenseWorkflowStepType = {
  All: 'all',
  ForReview: 'toReview',
  ReadyToReview: 'readyToReview',
  WaitingForApprovalOrInput: 'waitingForApprovalOrInput',
  ToPay: 'toPay',
  ReadyToPay: 'readyToPay',
  WaitingForPaymentData: 'waitingForPaymentData',
  WaitingForInput: 'waitingForInput',
  LateForSubmission: 'lateForSubmission',
  Scheduled: 'scheduled',
} as const;
export type ExpenseWorkflowStepType = ValueOf<typeof ExpenseWorkflowStepType>;

/**
 * Shares just 'all', 'readyToPay', 'lateForSubmission' and 'scheduled' with the first set; other
 * steps need an explicit mapping, as 'toPay' is not 'pay'.
 */
export const ExpenseWorkflowStepTypeV2 = {
  All: 'all',
  Submit: 'submit',
  Approve: 'approve',
  Review: 'review',
  Pay: 'pay',
  ConfirmPaymentDetails: 'confirmPaymentDetails',
  ReadyToPay: 'readyToPay',
  LateForSubmission: 'lateForSubmission',
  Scheduled: 'scheduled',
} as const;
export type ExpenseWorkflowStepTypeV2 = ValueOf<typeof ExpenseWorkflowStepTypeV2>;
