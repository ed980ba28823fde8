import { mainApi } from '#/services/paths';
import { checkBody } from '../http/check';
import { isMember } from '../state/people';
import type { Apis } from './domains';

export function liveFeed({ '/platform': platform }: Apis) {
  platform.on(
    mainApi.liveFeed.stream,
    ({ sandbox, query }) => sandbox.liveFeed.open(query.getAll('accountIds[]')),
    'anyone',
  );
  platform.on(mainApi.liveFeed.authorise, ({ sandbox, person, body }) => {
    checkBody(body, { accounts: 'string' });
    sandbox.liveFeed.authorise(body.accounts, person.id, (accountId) =>
      isMember(person, accountId),
    );
  });
}
