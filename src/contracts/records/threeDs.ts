import type { BiometryType } from '#/contracts/general/biometryTypes';
import type { ThreeDsChallengeAuthenticationType } from '#/contracts/threeDs/threeDsChallenges';

export interface ThreeDsChallengeRecord {
  readonly accountId: string;
  readonly challengeId: string;
  readonly cardId: string;
  readonly cardLastFour: string;
  readonly cardAcceptor: { readonly name: string; readonly country: string };
  /** The amount is a decimal number as a string. A check of the card itself has none. */
  readonly transaction: { readonly amount?: string; readonly currency: string };
  readonly providerCreatedAt: string;
  readonly expiresAt: string;
  readonly authenticationType?: ThreeDsChallengeAuthenticationType;
}

/** How the user authenticated in the app. "None" means that they typed their security code. */
export interface AppAuthContext {
  readonly biometryType: BiometryType;
}
