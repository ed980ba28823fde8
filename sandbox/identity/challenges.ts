import { randomUUID } from 'node:crypto';

import {
  allMfaFactors,
  CorvaneChallengeType,
  pushChallengeNotificationType,
  type AuthFactor,
  type ChallengeKind,
  type MfaFactor,
} from '#/services/mfa/types';
import type { Sandbox } from '../Sandbox';
import type { Person } from '../state/people';

export interface CustomChallenge {
  type: CorvaneChallengeType;
  challengeId: string;
  /** Where the SMS code went. */
  phone?: string;
}

/** A sign-in by custom challenges on the client of one factor. */
export interface CustomSignIn {
  factor: AuthFactor;
  /** The token of the password step was shown. */
  hasFirstStep: boolean;
  /** What was asked last. */
  challenge?: CustomChallenge;
}

const CHALLENGE_SECONDS = 300;

/** When a challenge that is asked now ends. */
export const challengeExpiry = () => new Date(Date.now() + CHALLENGE_SECONDS * 1000).toISOString();

/** What the pool asks next; nothing once the person has proven enough. */
export function nextChallenge(
  sandbox: Sandbox,
  person: Person,
  { factor, hasFirstStep, challenge }: CustomSignIn,
): CustomChallenge | 'refused' | undefined {
  if (!hasFirstStep) {
    return { type: CorvaneChallengeType.RESTRICTED_TOKEN, challengeId: randomUUID() };
  }
  const { mfa } = person;
  if (factor === 'credentials') return mfa.required || mfa.enabled ? 'refused' : undefined;
  if (!mfa.allowed[factor]) return 'refused';

  if (!mfa.configured[factor]) {
    return hasSecondFactor(person) ? 'refused' : setUp(factor, challenge);
  }
  // Whoever has just set the factor up has proven it by that.
  if (challenge?.type === setUpTypes[factor]) {
    mfa.enabled = true;
    return undefined;
  }
  if (challenge?.type !== factorTypes[factor]) return askFor(sandbox, person, factor);
  const isApproved = sandbox.records.mfa.challenges[challenge.challengeId]?.status === 'approved';
  if (!isApproved) return 'refused';
  mfa.enabled = true;
  return undefined;
}

/** Whoever has one must show it before they set up another. */
export const hasSecondFactor = ({ mfa: { allowed, configured } }: Person) =>
  allMfaFactors.some((factor) => allowed[factor] && configured[factor]);

const setUpTypes: Record<MfaFactor, CorvaneChallengeType> = {
  sms: CorvaneChallengeType.USER_PROFILE_SETUP,
  pushAuthentication: CorvaneChallengeType.PUSH_AUTH_SETUP,
};

const factorTypes: Record<MfaFactor, CorvaneChallengeType> = {
  sms: CorvaneChallengeType.SMS,
  pushAuthentication: CorvaneChallengeType.PUSH_AUTH,
};

const kinds: Record<MfaFactor, ChallengeKind> = { sms: 'sms', pushAuthentication: 'push' };

function setUp(factor: MfaFactor, asked: CustomChallenge | undefined): CustomChallenge {
  const type = setUpTypes[factor];
  return asked?.type === type ? asked : { type, challengeId: randomUUID() };
}

function askFor(sandbox: Sandbox, person: Person, factor: MfaFactor): CustomChallenge {
  const id = randomUUID();
  const expiresAt = challengeExpiry();
  sandbox.records.mfa.challenges[id] = {
    id,
    kind: kinds[factor],
    personId: person.id,
    status: 'pending',
    expiresAt,
  };
  if (factor === 'pushAuthentication') askTrustedDevices(sandbox, person, id, expiresAt);
  return {
    type: factorTypes[factor],
    challengeId: id,
    phone: factor === 'sms' ? person.phoneNumber : undefined,
  };
}

/** The phones that the person trusts now show the login, and an approval there counts. */
export function askTrustedDevices(
  sandbox: Sandbox,
  person: Person,
  challengeId: string,
  expirationDate: string,
) {
  const { devices, pushChallenges } = sandbox.records.mfa;
  const trusted = Object.values(devices).filter(
    ({ identity, status }) => identity === person.id && status === 'verified',
  );
  if (!trusted.length) return;

  const asked = Object.values(pushChallenges).find(
    ({ hiddenDetails }) => hiddenDetails.challengeId === challengeId,
  );
  if (asked) asked.expirationDate = expirationDate;
  else {
    const sid = randomUUID();
    pushChallenges[sid] = {
      sid,
      personId: person.id,
      status: 'pending',
      challengeDetails: {
        message: 'Sign-in to Corvane',
        fields: [
          { label: 'Location', value: 'Bristol, United Kingdom' },
          { label: 'Device', value: 'Corvane on a phone' },
        ],
      },
      hiddenDetails: { challengeId },
      createdAt: new Date().toISOString(),
      expirationDate,
    };
  }
  const data = { type: pushChallengeNotificationType, message: 'Confirm login to Corvane' };
  for (const { pushToken } of trusted) if (pushToken) sandbox.device.notify(pushToken, data);
}
