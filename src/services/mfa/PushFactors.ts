import type { NewPushFactor, PushChallenge, PushFactor } from '#/contracts/records/pushFactors';
import { keychain } from '#/platform/keychain';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { absentWhenNotFound } from '#/services/http/errors';
import { bearer } from '#/services/mfa/bearer';
import { verificationApi } from '#/services/mfa/paths';
import { withDates } from '#/services/withDates';

const api = verificationApi.pushFactors;

const KEYCHAIN_SERVICE = 'corvane-push-factors';

/** The key proves to the verification service that a call comes from this device. */
interface DeviceFactor extends PushFactor {
  key: string;
}

/** This device as a second factor of the people who trust it. */
export class PushFactors {
  constructor(private readonly client: ApiClient) {}

  async getAll(): Promise<PushFactor[]> {
    return this.read();
  }

  async create(factor: NewPushFactor, registrationToken: string): Promise<PushFactor> {
    const { sid, status, identity, key } = await call(this.client, api.create, {
      headers: bearer(registrationToken),
      body: factor,
    });
    await this.keep({ sid, status, identity, key });
    return { sid, status, identity };
  }

  async verify(factorSid: string): Promise<void> {
    const factor = await this.find(factorSid);
    const { status } = await call(this.client, api.verify, {
      params: { factorSid },
      headers: bearer(factor.key),
    });
    await this.keep({ ...factor, status });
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
    // The user took the trust back on another device.
    await this.forget(factorSid);
    return [];
  }

  async resolveChallenge(
    factorSid: string,
    challengeSid: string,
    status: 'approved' | 'denied',
  ): Promise<void> {
    const { key } = await this.find(factorSid);
    await call(this.client, api.resolveChallenge, {
      params: { factorSid, challengeSid },
      headers: bearer(key),
      body: { status },
    });
  }

  private async find(factorSid: string): Promise<DeviceFactor> {
    const factor = (await this.read()).find(({ sid }) => sid === factorSid);
    if (!factor) throw new Error('This device has no such factor');
    return factor;
  }

  private async keep(factor: DeviceFactor) {
    const others = (await this.read()).filter(({ sid }) => sid !== factor.sid);
    await this.write([...others, factor]);
  }

  private async forget(factorSid: string) {
    await this.write((await this.read()).filter(({ sid }) => sid !== factorSid));
  }

  private async read(): Promise<DeviceFactor[]> {
    const entry = await keychain.get(KEYCHAIN_SERVICE);
    return entry ? (JSON.parse(entry.password) as DeviceFactor[]) : [];
  }

  private async write(factors: DeviceFactor[]) {
    await keychain.set(KEYCHAIN_SERVICE, {
      username: 'push-factors',
      password: JSON.stringify(factors),
    });
  }
}
