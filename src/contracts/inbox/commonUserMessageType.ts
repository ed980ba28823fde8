/*
 * Lists the kinds of request that a user message can stand for, as snake_case strings with a
 * matching union type. The index test expects CommonTypes to export this very object, while
 * ApiContracts takes the UserMessageType of its UserMessages from another module.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const UserMessageType = {
  CardAtmRequest: 'card_atm_request',
  CardFundRequest: 'card_fund_request',
  CardRequest: 'card_request',
  ExpenseApprovalRequest: 'expense_approval_request',
  PurchaseOrderApprovalRequest: 'purchase_order_approval_request',
  TriageEmailRequest: 'triage_email_request',
} as const;
export type UserMessageType = ValueOf<typeof UserMessageType>;
