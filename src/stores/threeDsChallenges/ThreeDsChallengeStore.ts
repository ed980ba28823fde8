import type { AccountStore } from '#/access/AccountStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SystemStore } from '#/stores/system/SystemStore';
import type { UserStore } from '#/stores/users/UserStore';

/** Holds the place of the store for confirming card payments, which is not built yet. */
export class ThreeDsChallengeStore {
  constructor(
    _accountStore: AccountStore,
    private readonly navigationStore: NavigationStore,
    _systemStore: SystemStore,
    _userStore: UserStore,
  ) {}

  async handleThreeDsChallengeConfirmNotification(_data: object) {
    this.navigationStore.openThreeDsChallengeConfirmation();
  }
}
