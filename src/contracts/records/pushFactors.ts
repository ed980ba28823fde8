export type PushChallengeStatus = 'pending' | 'approved' | 'denied' | 'expired';

/** This device's registration as a user's second authentication factor. */
export interface PushFactor {
  readonly sid: string;
  readonly status: 'verified' | 'unverified';
  readonly identity: string;
}

/** A login attempt that the user must approve or deny on this device. */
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
