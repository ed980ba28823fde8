import type { ThreeDsChallengeRecord } from '#/contracts/records/threeDs';
import { Type, type PushNotificationData } from '#/stores/notifications/PushNotifications';

/** Converts a challenge to the payload of its push notification. */
export function toNotification(challenge: ThreeDsChallengeRecord): PushNotificationData {
  return {
    type: Type.ThreeDsChallenge_Confirm,
    accountId: challenge.accountId,
    challengeId: challenge.challengeId,
    cardId: challenge.cardId,
    cardLastFour: challenge.cardLastFour,
    cardAcceptorName: challenge.cardAcceptor.name,
    cardAcceptorCountry: challenge.cardAcceptor.country,
    transactionAmount: challenge.transaction.amount,
    transactionCurrency: challenge.transaction.currency,
    createdAt: challenge.providerCreatedAt,
    expiresAt: challenge.expiresAt,
  };
}
