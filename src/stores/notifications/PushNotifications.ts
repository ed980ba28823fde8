import type { ValueOf } from '#/contracts/ValueOf';

/** What push messages are about. Login challenges have a type of their own, beside these. */
export const Type = {
  BalancePayment_Confirm: 'BalancePaymentConfirm',
  BulkBalancePayment_Confirm: 'BulkBalancePaymentConfirm',
  ExternalPayment_Confirm: 'ExternalPaymentConfirm',
  BulkExternalPayment_Confirm: 'BulkExternalPaymentConfirm',
  BalanceWithdrawal_Confirm: 'BalanceWithdrawalConfirm',
  Card_Blocked: 'CardBlocked',
  Card_Closed: 'CardClosed',
  Card_Expiring: 'CardExpiring',
  Linked_Card_Blocked: 'LinkedCardBlocked',
  Linked_Card_Closed: 'LinkedCardClosed',
  Linked_Card_Expiring: 'LinkedCardExpiring',
  DigitalWalletToken_Rejected: 'DigitalWalletTokenRejected',
  Expense_Pending: 'NewExpense',
  Expenses_Awaiting: 'AwaitingExpenses',
  Expenses_Paid: 'ExpensesPaid',
  AtmRequest_Approve: 'AtmRequestApprove',
  AtmRequest_Approved: 'AtmRequestApproved',
  AtmRequest_Rejected: 'AtmRequestRejected',
  FundRequest_Approve: 'FundRequestApprove',
  FundRequest_Approved: 'FundRequestApproved',
  FundRequest_Rejected: 'FundRequestRejected',
  CardRequest_Approve: 'CardRequestApprove',
  CardRequest_Approved: 'CardRequestApproved',
  CardRequest_Rejected: 'CardRequestRejected',
  ExpenseRequest_Returned: 'ExpenseRequestReturned',
  Transaction_Failed: 'TransactionFailed',
  UserBankDetails_Changed: 'UserBankDetailsChanged',
  Upcoming_Maintenance: 'UpcomingMaintenance',
  Maintenance_Completed: 'MaintenanceCompleted',
  PurchaseOrder_Returned: 'PurchaseOrderReturned',
  ThreeDsChallenge_Confirm: 'ThreeDsChallenge_Confirm',
} as const;
export type Type = ValueOf<typeof Type>;

/**
 * What a push message says: its type, and by type the ids of what it's about. It comes from outside:
 * whoever handles a message checks that what it needs is there.
 */
export interface PushNotificationData {
  type: string;
  accountId?: string;
  /** Names the account in place of `accountId` in messages about external payments. */
  corvaneAccountId?: string;
  cardId?: string;
  linkedCardId?: string;
  expenseId?: string;
  /** Joined by ",". */
  expenseIds?: string;
  paymentId?: string;
  bulkPaymentId?: string;
  externalPaymentId?: string;
  bulkExternalPaymentId?: string;
  /** The balance withdrawal to confirm. */
  requestId?: string;
  fundRequestId?: string;
  atmRequestId?: string;
  cardRequestId?: string;
  challengeId?: string;
  cardLastFour?: string;
  cardAcceptorName?: string;
  cardAcceptorCountry?: string;
  createdAt?: string;
  expiresAt?: string;
  transactionAmount?: string;
  transactionCurrency?: string;
  /** The text of a login challenge. */
  message?: string;
}
