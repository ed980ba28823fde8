import type { InboxCounts, InboxQuery, UserMessageRecord } from '#/contracts/records/inbox';
import { call } from '#/services/call';
import type { ApiClient } from '#/services/http/clients';
import { mainApi } from '#/services/paths';

const version = '2';

export class InboxService {
  constructor(private readonly client: ApiClient) {}

  get({ page, pageSize, isCompleted, type, accounts }: InboxQuery): Promise<{
    items: UserMessageRecord[];
    total: number;
  }> {
    return call(this.client, mainApi.inbox.search, {
      body: {
        skip: (page - 1) * pageSize,
        take: pageSize,
        version,
        completed: isCompleted,
        type,
        accounts,
      },
    });
  }

  getCounts(): Promise<InboxCounts> {
    return call(this.client, mainApi.inbox.counts, { body: { version } });
  }

  getById(messageId: string): Promise<UserMessageRecord> {
    return call(this.client, mainApi.inbox.get, { params: { messageId }, query: { version } });
  }
}
