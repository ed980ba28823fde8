import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

export class LiveFeedService {
  constructor(private readonly client: ApiClient) {}

  /** Responds to the stream's authorisation event, passing back the accounts that it named. */
  authLiveFeed(accounts: unknown): Promise<void> {
    return call(this.client, mainApi.liveFeed.authorise, { body: { accounts } });
  }
}
