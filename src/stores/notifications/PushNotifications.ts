export { Type } from '#/contracts/notifications/PushNotifications';

/**
 * The payload of a push notification: its type, and the ids that go with that type. It's external
 * input, so each handler must check that the fields it needs are present.
 */
export interface PushNotificationData {
  type: string;
  accountId?: string;
  /** Replaces `accountId` in notifications about external payments. */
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
