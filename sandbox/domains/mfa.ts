import { randomUUID } from 'node:crypto';

import { verificationApi } from '#/services/mfa/paths';
import type { Call } from '../http/Call';
import { checkBody } from '../http/check';
import { Refusal } from '../http/Reply';
import { askTrustedDevices, challengeExpiry, hasSecondFactor } from '../identity/challenges';
import { FACTOR_CLIENT_IDS } from '../identity/settings';
import type { LoginChallenge, TrustedDevice } from '../state/mfa';
import type { Apis } from './domains';

const VERIFICATION_SERVICE_ID = 'sandbox-verification';

export function mfa({ '/v1': verification }: Apis) {
  const { mfa: api, pushFactors } = verificationApi;

  verification.on(
    api.info,
    (call) => {
      const { mfa: settings } = ownPerson(call);
      return {
        mfaRequired: settings.required,
        mfaEnabled: settings.enabled,
        allowedFactors: settings.allowed,
        configuredFactors: settings.configured,
        clientIds: { mobile: FACTOR_CLIENT_IDS },
      };
    },
    'firstStep',
  );

  verification.on(
    api.resolveChallenge,
    (call) => {
      const challenge = ownChallenge(call);
      if (challenge.kind === 'sms' && challenge.status === 'pending') {
        checkBody(call.body, { authPayload: 'string' });
        if (call.body.authPayload === call.person.smsCode) challenge.status = 'approved';
      }
      return { status: challenge.status };
    },
    'firstStep',
  );

  verification.on(
    api.resendChallenge,
    (call) => {
      const challenge = ownChallenge(call);
      if (challenge.status === 'approved' || challenge.status === 'denied') return;
      Object.assign(challenge, { status: 'pending', expiresAt: challengeExpiry() });
      const { id, kind, expiresAt } = challenge;
      if (kind === 'push') askTrustedDevices(call.sandbox, call.person, id, expiresAt);
    },
    'firstStep',
  );

  verification.on(
    api.pushStatus,
    (call) => ({ status: ownChallenge(call, 'push').status }),
    'firstStep',
  );

  verification.on(
    api.registerDevice,
    ({ sandbox, caller: { person, isFirstStep } }) => {
      if (isFirstStep && hasSecondFactor(person)) {
        throw new Refusal(403, 'Another device is trusted after the sign-in');
      }
      return {
        userId: person.id,
        verificationServiceId: VERIFICATION_SERVICE_ID,
        token: sandbox.identity.issueDeviceToken(person),
      };
    },
    'firstStep',
  );

  verification.on(
    pushFactors.create,
    ({ sandbox, records, request, body }) => {
      const person = sandbox.identity.personOfDeviceToken(request.headers.authorization);
      checkBody(body, { friendlyName: 'string?', identity: 'string', pushToken: 'string?' });
      if (body.identity !== person.id) throw new Refusal(403, 'The token is for somebody else');
      const device: TrustedDevice = {
        sid: randomUUID(),
        key: randomUUID(),
        identity: person.id,
        status: 'unverified',
        friendlyName: body.friendlyName,
        pushToken: body.pushToken,
      };
      records.mfa.devices[device.sid] = device;
      return device;
    },
    'anyone',
  );

  verification.on(
    pushFactors.verify,
    (call) => {
      const device = callingDevice(call);
      if (device.status === 'verified') return withoutKey(device);
      device.status = 'verified';
      const configured = call.records.people[device.identity]?.mfa.configured;
      device.isOnlyOne = !configured?.pushAuthentication;
      if (configured) configured.pushAuthentication = true;
      return withoutKey(device);
    },
    'anyone',
  );

  verification.on(
    pushFactors.update,
    (call) => {
      checkBody(call.body, { pushToken: 'string' });
      callingDevice(call).pushToken = call.body.pushToken;
    },
    'anyone',
  );

  verification.on(
    pushFactors.delete,
    (call) => {
      const { sid, identity, isOnlyOne } = callingDevice(call);
      const person = call.records.people[identity];
      if (person && isOnlyOne) person.mfa.configured.pushAuthentication = false;
      delete call.records.mfa.devices[sid];
    },
    'anyone',
  );

  verification.on(
    pushFactors.challenges,
    (call) => {
      const { identity } = callingDevice(call);
      const status = call.query.get('status');
      const items = Object.values(call.records.mfa.pushChallenges)
        .filter(({ personId }) => personId === identity)
        .map(({ personId: _, ...challenge }) =>
          isPast(challenge.expirationDate) && challenge.status === 'pending'
            ? { ...challenge, status: 'expired' as const }
            : challenge,
        )
        .filter((challenge) => !status || challenge.status === status);
      return { items: items.slice(0, Number(call.query.get('pageSize')) || undefined) };
    },
    'anyone',
  );

  verification.on(
    pushFactors.resolveChallenge,
    (call) => {
      const { identity } = callingDevice(call);
      const challenge = call.records.mfa.pushChallenges[call.param('challengeSid')];
      if (challenge?.personId !== identity) throw new Refusal(404, 'There is no such challenge');
      checkBody(call.body, { status: 'string' });
      const { status } = call.body;
      if (status !== 'approved' && status !== 'denied') throw new Refusal(400, 'Unknown status');
      if (challenge.status !== 'pending' || isPast(challenge.expirationDate)) {
        throw new Refusal(409, 'The challenge is not pending any more');
      }
      challenge.status = status;
      const login = call.records.mfa.challenges[challenge.hiddenDetails.challengeId];
      if (login) login.status = status;
    },
    'anyone',
  );
}

function ownPerson(call: Call<unknown>) {
  if (call.param('userId') !== call.person.id) throw new Refusal(403, 'Not your own settings');
  return call.person;
}

function ownChallenge(call: Call<unknown>, kind = call.param('kind')): LoginChallenge {
  const person = ownPerson(call);
  const challenge = call.records.mfa.challenges[call.param('challengeId')];
  if (challenge?.personId !== person.id || challenge.kind !== kind) {
    throw new Refusal(404, 'There is no such challenge');
  }
  if (challenge.status === 'pending' && isPast(challenge.expiresAt)) {
    challenge.status = kind === 'sms' ? 'canceled' : 'expired';
  }
  return challenge;
}

/** A device proves itself by the key that it got when its factor was created. */
function callingDevice(call: Call<unknown>): TrustedDevice {
  const device = call.records.mfa.devices[call.param('factorSid')];
  if (!device) throw new Refusal(404, 'There is no such factor');
  if (call.request.headers.authorization !== `Bearer ${device.key}`) {
    throw new Refusal(401, 'Not the key of this factor');
  }
  return device;
}

function withoutKey({ sid, status, identity }: TrustedDevice) {
  return { sid, status, identity };
}

const isPast = (date: string) => Date.parse(date) <= Date.now();
