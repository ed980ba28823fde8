import type { UserStore } from '#/stores/users/UserStore';

/** Knows for whom the customer-messaging client speaks. */
export class IntercomStore {
  constructor(readonly userStore: UserStore) {}
}
