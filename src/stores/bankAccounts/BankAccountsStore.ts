import type { AccessControlStore } from '#/access/AccessControlStore';
import type { AccountStore } from '#/access/AccountStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { UserStore } from '#/stores/users/UserStore';

/** Holds the place of the store for the details for reimbursements, which is not built yet. */
export class BankAccountsStore {
  readonly shouldDisplayAddBankDetailsScreen: boolean = false;

  constructor(
    _accessControl: AccessControlStore,
    _accountStore: AccountStore,
    _userStore: UserStore,
    private readonly navigationStore: NavigationStore,
  ) {}

  handleBankAccountChangedNotification(_data?: object) {
    this.navigationStore.openReimbursementDetailsScreen();
  }
}
