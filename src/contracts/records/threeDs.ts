import type { BiometryType } from '#/contracts/general/biometryTypes';
import type { ThreeDsChallengeAuthenticationType } from '#/contracts/threeDs/threeDsChallenges';

export interface ThreeDsChallengeRecord {
  accountId: string;
  challengeId: string;
  cardId: string;
  cardLastFour: string;
  cardAcceptor: { name: string; country: string };
  /** The amount is a decimal number written as text. */
  transaction: { amount: string; currency: string };
  providerCreatedAt: string;
  expiresAt: string;
  authenticationType?: ThreeDsChallengeAuthenticationType;
}

/** How the user proved themselves before the decision. */
export interface AppAuthContext {
  biometryType: BiometryType;
}
