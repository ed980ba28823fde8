import type { NewPushFactor, PushChallenge, PushFactor } from '#/contracts/records/pushFactors';
import type { Wire } from '#/contracts/Wire';
import { checks } from '#/services/checks';
import { changesNothing, command, endpoint } from '#/services/endpoint';
import type { AuthInfo, ChallengeStatus, DeviceRegistration } from '#/services/mfa/types';

type Items<T> = { items: T[] };
type Nothing = Record<string, never>;

export const verificationApi = {
  mfa: {
    /** Query: `ignoreCache`. */
    info: endpoint<AuthInfo>('GET', '/users/:userId/auth-info', checks.authInfo),
    registerDevice: endpoint<DeviceRegistration, Nothing>(
      'POST',
      '/trusted-devices/registration-token',
      checks.deviceRegistration,
    ),
    resolveChallenge: endpoint<{ status: ChallengeStatus }, { authPayload?: string }>(
      'POST',
      '/users/:userId/challenges/:kind/:challengeId/resolve',
      checks.status,
    ),
    resendChallenge: command<Nothing>(
      'POST',
      '/users/:userId/challenges/:kind/:challengeId/resend',
    ),
    pushStatus: endpoint<{ status: ChallengeStatus }>(
      'GET',
      '/users/:userId/challenges/push/:challengeId/status',
      checks.status,
    ),
  },
  /** The device authenticates these calls with the key that it received on creating the factor. */
  pushFactors: {
    /** Authenticated with the device registration token. */
    create: endpoint<PushFactor & { key: string }, NewPushFactor>(
      'POST',
      '/push-factors',
      checks.newPushFactor,
    ),
    verify: endpoint<PushFactor>('POST', '/push-factors/:factorSid/verify', checks.status),
    update: changesNothing(command<{ pushToken: string }>('PATCH', '/push-factors/:factorSid')),
    delete: command('DELETE', '/push-factors/:factorSid'),
    /** Query: `status`, `order`, `pageSize`. */
    challenges: endpoint<Items<Wire<PushChallenge>>>('GET', '/push-factors/:factorSid/challenges'),
    resolveChallenge: command<{ status: 'approved' | 'denied' }>(
      'PATCH',
      '/push-factors/:factorSid/challenges/:challengeSid',
    ),
  },
};
