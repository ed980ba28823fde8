import { isCancel } from 'axios';
import { comparer } from 'mobx';

import type {
  IdentityTokens,
  SignUpCredentials,
  UserChanges,
  UserRecord,
} from '#/contracts/records/users';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { statusOf } from '#/services/http/errors';
import { mainApi } from '#/services/paths';

export class UsersService {
  constructor(private readonly client: ApiClient) {}

  /**
   * A 401 error is thrown with `statusCode` set. With `keepsSession` it doesn't sign the user out,
   * which suits callers that are in the middle of a sign-in and can do without the result.
   */
  async getUserData({ keepsSession = false } = {}): Promise<UserRecord> {
    try {
      return await call(this.client, mainApi.users.get, { keepsSession });
    } catch (error) {
      if (error instanceof Error && statusOf(error) === 401) {
        throw Object.assign(error, { statusCode: 401 });
      }
      throw error;
    }
  }

  async updateUserData(userId: string, changes: UserChanges): Promise<void> {
    await this.unlessTrueAlready(
      call(this.client, mainApi.users.update, { params: { userId }, body: changes }),
      (user) => comparer.structural({ ...user, ...changes }, user),
    );
  }

  /** Sends an SMS to the phone number of the profile. */
  sendPhoneVerificationCode(): Promise<void> {
    return call(this.client, mainApi.users.sendPhoneCode);
  }

  async verifyPhone(code: string): Promise<void> {
    // If the call fails, a number that is now verified shows that the code was accepted. That only
    // holds if the number wasn't verified before.
    const before = await this.getUserData({ keepsSession: true }).catch(() => undefined);
    await this.unlessTrueAlready(
      call(this.client, mainApi.users.verifyPhone, { body: { code } }),
      ({ phoneNumberVerified }) =>
        Boolean(before && !before.phoneNumberVerified && phoneNumberVerified),
    );
  }

  /** Exchanges an invitation link's user id and code for the credentials of the first sign-in. */
  verifySignUp(userId: string, code: string): Promise<SignUpCredentials> {
    return call(this.client, mainApi.users.verifySignUp, { body: { userId, code } });
  }

  exchangeAuthenticationCode(clientId: string, code: string): Promise<IdentityTokens> {
    return call(this.client, mainApi.users.exchangeCode, { body: { clientId, code } });
  }

  /** If the change fails, refetches the user and succeeds if it was applied anyway. */
  private async unlessTrueAlready(change: Promise<void>, isTrue: (user: UserRecord) => boolean) {
    try {
      await change;
    } catch (error) {
      if (isCancel(error)) throw error;
      const user = await this.getUserData({ keepsSession: true }).catch(() => undefined);
      if (!user || !isTrue(user)) throw error;
    }
  }
}
