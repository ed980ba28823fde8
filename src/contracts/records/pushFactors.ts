export type PushChallengeStatus = 'pending' | 'approved' | 'denied' | 'expired';

/** This device as a second factor of one user. */
export interface PushFactor {
  readonly sid: string;
  readonly status: 'verified' | 'unverified';
  readonly identity: string;
}

/** A login that waits for the approval of this device. */
export interface PushChallenge {
  readonly sid: string;
  readonly status: PushChallengeStatus;
  readonly challengeDetails: {
    readonly message?: string;
    readonly fields: readonly { readonly label: string; readonly value: string }[];
  };
  readonly hiddenDetails: { readonly challengeId: string };
  readonly createdAt: Date;
  readonly expirationDate: Date;
}

export interface NewPushFactor {
  readonly friendlyName: string;
  readonly verificationServiceId: string;
  readonly identity: string;
  readonly factorType: 'push';
  readonly pushToken?: string;
  readonly metadata: Readonly<Record<string, string>>;
}
