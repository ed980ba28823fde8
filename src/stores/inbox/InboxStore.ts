import type { ApiClient } from '#/services/http/clients';
import type { CardRequestStore } from '#/stores/cardRequests/CardRequestStore';
import type { FundAtmRequestStore } from '#/stores/fundAtmRequests/FundAtmRequestStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SystemStore } from '#/stores/system/SystemStore';
import type { UserStore } from '#/stores/users/UserStore';

export enum InboxFilterStatus {
  Pending = 'pending',
  All = 'all',
}

/** Holds the place of the store for the inbox, which is not built yet. */
export class InboxStore {
  constructor(
    _fundAtmRequestStore: FundAtmRequestStore,
    _cardRequestStore: CardRequestStore,
    _systemStore: SystemStore,
    _userStore: UserStore,
    private readonly navigationStore: NavigationStore,
    _client: ApiClient,
  ) {}

  async handleFundRequestNotification(_data: object) {
    this.navigationStore.inbox.list();
  }

  async handleAtmRequestNotification(_data: object) {
    this.navigationStore.inbox.list();
  }

  async handleCardRequestNotification(_data: object) {
    this.navigationStore.inbox.list();
  }

  async handleExpenseRequestReturnedNotification(_data: object) {
    this.navigationStore.inbox.list();
  }
}
