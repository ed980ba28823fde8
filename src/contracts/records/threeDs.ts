import type { BiometryType } from '#/contracts/general/biometryTypes';
import type { ThreeDsChallengeAuthenticationType } from '#/contracts/threeDs/threeDsChallenges';

export interface ThreeDsChallengeRecord {
  readonly accountId: string;
  readonly challengeId: string;
  readonly cardId: string;
  readonly cardLastFour: string;
  readonly cardAcceptor: { readonly name: string; readonly country: string };
  /** The amount is a decimal number written as text. */
  readonly transaction: { readonly amount: string; readonly currency: string };
  readonly providerCreatedAt: string;
  readonly expiresAt: string;
  readonly authenticationType?: ThreeDsChallengeAuthenticationType;
}

/** How the user proved to be the one who is signed in: "None" stands for a typed code. */
export interface AppAuthContext {
  readonly biometryType: BiometryType;
}
