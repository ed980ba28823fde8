import type { PushChallenge, PushFactor } from '#/contracts/records/pushFactors';
import type { Wire } from '#/contracts/Wire';
import type { ChallengeKind, ChallengeStatus } from '#/services/mfa/types';
import type { Writable } from './Writable';

/** A second factor asked for during a sign-in. */
export interface LoginChallenge {
  id: string;
  kind: ChallengeKind;
  personId: string;
  status: ChallengeStatus;
  expiresAt: string;
}

export interface TrustedDevice extends Writable<PushFactor> {
  /** Proves that a call comes from the device itself. */
  key: string;
  friendlyName: string;
  pushToken?: string;
  /** Without it the person has no phone left that approves logins. */
  isOnlyOne?: boolean;
}

export interface MfaRecords {
  challenges: Record<string, LoginChallenge>;
  devices: Record<string, TrustedDevice>;
  /** What trusted devices are asked to approve. */
  pushChallenges: Record<string, Writable<Wire<PushChallenge>> & { personId: string }>;
}

export const createMfa = (): MfaRecords => ({ challenges: {}, devices: {}, pushChallenges: {} });
