import type { ThreeDsChallengeRecord } from '#/contracts/records/threeDs';
import { Type, type PushNotificationData } from '#/stores/notifications/PushNotifications';

/** A push message doesn't tell what kind of payment it is about. */
export function toRecord(data: PushNotificationData): ThreeDsChallengeRecord {
  return {
    accountId: data.accountId ?? '',
    challengeId: data.challengeId ?? '',
    cardId: data.cardId ?? '',
    cardLastFour: data.cardLastFour ?? '',
    cardAcceptor: { name: data.cardAcceptorName ?? '', country: data.cardAcceptorCountry ?? '' },
    transaction: { amount: data.transactionAmount ?? '', currency: data.transactionCurrency ?? '' },
    providerCreatedAt: data.createdAt ?? '',
    expiresAt: data.expiresAt ?? '',
  };
}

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
