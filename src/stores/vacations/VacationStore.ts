import type { AccountStore } from '#/access/AccountStore';
import type { Vacation } from '#/contracts/records/vacations';
import type { UserStore } from '#/stores/users/UserStore';

/** Holds the place of the store for being out of office, which is not built yet. */
export class VacationStore {
  vacation?: Vacation = undefined;

  constructor(_accountStore: AccountStore, _userStore: UserStore) {}
}
