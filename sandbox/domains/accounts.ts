import { mainApi } from '#/services/paths';
import { isMember } from '../state/people';
import type { Apis } from './domains';

export function accounts({ '/platform': platform }: Apis) {
  platform.on(mainApi.accounts.list, ({ records, person }) =>
    Object.values(records.accounts).filter(({ id }) => isMember(person, id)),
  );
  platform.on(mainApi.accounts.get, ({ account }) => account);
}
