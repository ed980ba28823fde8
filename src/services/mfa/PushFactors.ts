import type { NewPushFactor, PushChallenge, PushFactor } from '#/contracts/records/pushFactors';
import { keychain } from '#/platform/keychain';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound } from '#/services/http/errors';
import { mayHaveGotThrough } from '#/services/http/sendOnce';
import { bearer } from '#/services/mfa/bearer';
import { verificationApi } from '#/services/mfa/paths';
import { withDates } from '#/services/withDates';

const api = verificationApi.pushFactors;

const KEYCHAIN_SERVICE = 'corvane-push-factors';

/** The key proves to the verification service that a call comes from this device. */
interface DeviceFactor extends PushFactor {
  key: string;
}

/** Manages this device's push factors (one per user who trusts it) in the keychain. */
export class PushFactors {
  constructor(private readonly client: ApiClient) {}

  async getAll(): Promise<PushFactor[]> {
    return read();
  }

  async create(factor: NewPushFactor, registrationToken: string): Promise<PushFactor> {
    const { sid, status, identity, key } = await call(this.client, api.create, {
      headers: bearer(registrationToken),
      body: factor,
    });
    // The device keeps one factor per user, so the new one replaces any earlier one.
    await change((factors) => [
      ...factors.filter((other) => other.identity !== identity),
      { sid, status, identity, key },
    ]);
    return { sid, status, identity };
  }

  /**
   * Returns whether the server accepts this device as a factor. The call is idempotent, so it is
   * safe to retry after a lost response.
   */
  async verify(factorSid: string): Promise<boolean> {
    const { key } = await this.find(factorSid);
    try {
      const { status } = await call(this.client, api.verify, {
        params: { factorSid },
        headers: bearer(key),
      });
      await change((factors) =>
        factors.map((factor) => (factor.sid === factorSid ? { ...factor, status } : factor)),
      );
      return status === 'verified';
    } catch (error) {
      if (mayHaveGotThrough(error)) throw error;
      return false;
    }
  }

  async setPushToken(factorSid: string, pushToken: string): Promise<void> {
    const { key } = await this.find(factorSid);
    await call(this.client, api.update, {
      params: { factorSid },
      headers: bearer(key),
      body: { pushToken },
    });
  }

  async delete(factorSid: string): Promise<void> {
    const { key } = await this.find(factorSid);
    await absentWhenNotFound(() =>
      call(this.client, api.delete, { params: { factorSid }, headers: bearer(key) }),
    );
    await this.forget(factorSid);
  }

  async getPendingChallenges(factorSid: string): Promise<PushChallenge[]> {
    const { key } = await this.find(factorSid);
    const answer = await absentWhenNotFound(() =>
      call(this.client, api.challenges, {
        params: { factorSid },
        query: { status: 'pending', order: 'asc', pageSize: 25 },
        headers: bearer(key),
      }),
    );
    if (answer) {
      return answer.items.map((item) => withDates(item, 'createdAt', 'expirationDate'));
    }
    // A 404 means that the factor was removed on the server, for example from another device.
    await this.forget(factorSid);
    return [];
  }

  /** Also succeeds if the challenge already has this status, as after a lost response. */
  async resolveChallenge(
    factorSid: string,
    challengeSid: string,
    status: 'approved' | 'denied',
  ): Promise<void> {
    const { key } = await this.find(factorSid);
    try {
      await call(this.client, api.resolveChallenge, {
        params: { factorSid, challengeSid },
        headers: bearer(key),
        body: { status },
      });
    } catch (error) {
      const { items } = await call(this.client, api.challenges, {
        params: { factorSid },
        query: { status, order: 'desc', pageSize: 25 },
        headers: bearer(key),
      });
      if (!items.some(({ sid }) => sid === challengeSid)) throw error;
    }
  }

  private async find(factorSid: string): Promise<DeviceFactor> {
    const factor = (await read()).find(({ sid }) => sid === factorSid);
    if (!factor) throw new Error('This device has no such factor');
    return factor;
  }

  private async forget(factorSid: string) {
    await change((factors) => factors.filter(({ sid }) => sid !== factorSid));
  }
}

async function read(): Promise<DeviceFactor[]> {
  const entry = await keychain.get(KEYCHAIN_SERVICE);
  return entry ? (JSON.parse(entry.password) as DeviceFactor[]) : [];
}

let changing: Promise<unknown> = Promise.resolve();

/** Serialises keychain updates. Overlapping ones could lose a key and lock its user out. */
function change(edit: (factors: DeviceFactor[]) => DeviceFactor[]): Promise<void> {
  const changed = changing.then(async () => {
    const password = JSON.stringify(edit(await read()));
    await keychain.set(KEYCHAIN_SERVICE, { username: 'push-factors', password });
  });
  changing = changed.catch(() => undefined);
  return changed;
}
