import type { TFunction } from 'i18next';

import type { AccessControlStore } from '#/access/AccessControlStore';
import type { AccountStore } from '#/access/AccountStore';
import type { CardStore } from '#/stores/cards/CardStore';
import type { ConfigStore } from '#/stores/config/ConfigStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SubscriptionStore } from '#/stores/subscriptions/SubscriptionStore';
import type { SystemStore } from '#/stores/system/SystemStore';
import type { UserStore } from '#/stores/users/UserStore';

/** Holds the place of the store for the Cards tab, which is not built yet. */
export class CardsScreenStore {
  constructor(
    _accessControl: AccessControlStore,
    _accountStore: AccountStore,
    _cardStore: CardStore,
    _configStore: ConfigStore,
    _securityStore: SecurityStore,
    _systemStore: SystemStore,
    _userStore: UserStore,
    _navigationStore: NavigationStore,
    _subscriptionStore: SubscriptionStore,
    _t: TFunction,
  ) {}
}
