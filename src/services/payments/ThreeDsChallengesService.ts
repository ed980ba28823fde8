import type { AppAuthContext, ThreeDsChallengeRecord } from '#/contracts/records/threeDs';
import { call, callOnce } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import type { Attempt } from '#/services/http/sendOnce';
import { mainApi } from '#/services/paths';

const api = mainApi.threeDsChallenges;

export class ThreeDsChallengesService {
  constructor(private readonly client: ApiClient) {}

  getPendingThreeDsChallenges(): Promise<ThreeDsChallengeRecord[]> {
    return call(this.client, api.pending);
  }

  confirmThreeDsChallenge(
    attempt: Attempt,
    challengeId: string,
    authContext?: AppAuthContext,
  ): Promise<void> {
    return callOnce(attempt, this.client, api.confirm, {
      params: { challengeId },
      body: { authContext },
    });
  }

  declineThreeDsChallenge(
    attempt: Attempt,
    challengeId: string,
    authContext?: AppAuthContext,
  ): Promise<void> {
    return callOnce(attempt, this.client, api.decline, {
      params: { challengeId },
      body: { authContext },
    });
  }
}
