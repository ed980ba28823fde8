export type PushChallengeStatus = 'pending' | 'approved' | 'denied' | 'expired';

/** This device as a second factor of one user. */
export interface PushFactor {
  sid: string;
  status: 'verified' | 'unverified';
  identity: string;
}

/** A login that waits for the approval of this device. */
export interface PushChallenge {
  sid: string;
  status: PushChallengeStatus;
  challengeDetails: { message?: string; fields: { label: string; value: string }[] };
  hiddenDetails: { challengeId: string };
  createdAt: Date;
  expirationDate: Date;
}

export interface NewPushFactor {
  friendlyName: string;
  verificationServiceId: string;
  identity: string;
  factorType: 'push';
  pushToken?: string;
  metadata: Record<string, string>;
}
