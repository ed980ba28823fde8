export { Type } from '#/contracts/notifications/PushNotifications';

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
