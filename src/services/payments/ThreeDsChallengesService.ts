import type { AppAuthContext, ThreeDsChallengeRecord } from '#/contracts/records/threeDs';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

const api = mainApi.threeDsChallenges;

export class ThreeDsChallengesService {
  constructor(private readonly client: ApiClient) {}

  getPendingThreeDsChallenges(): Promise<ThreeDsChallengeRecord[]> {
    return call(this.client, api.pending);
  }

  confirmThreeDsChallenge(challengeId: string, authContext?: AppAuthContext): Promise<void> {
    return call(this.client, api.confirm, { params: { challengeId }, body: { authContext } });
  }

  declineThreeDsChallenge(challengeId: string, authContext?: AppAuthContext): Promise<void> {
    return call(this.client, api.decline, { params: { challengeId }, body: { authContext } });
  }
}
