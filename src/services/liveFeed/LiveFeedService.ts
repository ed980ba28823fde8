import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class LiveFeedService {
  constructor(private readonly client: ApiClient) {}

  /** Answers the stream's request for authorisation with the accounts that it named. */
  authLiveFeed(accounts: unknown): Promise<void> {
    return call(this.client, mainApi.liveFeed.authorise, { body: { accounts } });
  }
}
