import type { AccessControlStore } from '#/access/AccessControlStore';
import type { AccountStore } from '#/access/AccountStore';
import { askEarly } from '#/app/askEarly';
import { reportError } from '#/platform/crashReporting';
import type { ApplePayStore } from '#/stores/applePay/ApplePayStore';
import type { AuditLogStore } from '#/stores/auditLogs/AuditLogStore';
import type { BalancePaymentStore } from '#/stores/balancePayments/BalancePaymentStore';
import type { BalanceStore } from '#/stores/balances/BalanceStore';
import type { BalanceWithdrawalStore } from '#/stores/balanceWithdrawals/BalanceWithdrawalStore';
import type { BankAccountsStore } from '#/stores/bankAccounts/BankAccountsStore';
import type { NewCardRequestStore } from '#/stores/cardRequests/NewCardRequestStore';
import type { CardStore } from '#/stores/cards/CardStore';
import type { CardsScreenStore } from '#/stores/cardsScreen/CardsScreenStore';
import type { ConfigStore } from '#/stores/config/ConfigStore';
import type { CustomFieldStore } from '#/stores/customFields/CustomFieldStore';
import type { ExpenseStore } from '#/stores/expenses/ExpenseStore';
import type { SharedFilesExpensesStore } from '#/stores/expenses/SharedFilesExpensesStore';
import type { ExternalPaymentStore } from '#/stores/externalPayments/ExternalPaymentStore';
import type { FundAtmRequestStore } from '#/stores/fundAtmRequests/FundAtmRequestStore';
import type { GoogleApiStore } from '#/stores/googleApi/GoogleApiStore';
import type { IbanStore } from '#/stores/iban/IbanStore';
import type { InboxStore } from '#/stores/inbox/InboxStore';
import type { IntercomStore } from '#/stores/intercom/IntercomStore';
import type { LiveFeedStore } from '#/stores/liveFeed/LiveFeedStore';
import type { AuthConfigStore } from '#/stores/mfa/AuthConfigStore';
import type { MileageStore } from '#/stores/mileage/MileageStore';
import type { NavigationStore } from '#/stores/navigation/NavigationStore';
import type { NotificationStore } from '#/stores/notifications/NotificationStore';
import type { OpenBankingStore } from '#/stores/openBanking/OpenBankingStore';
import type { PerDiemStore } from '#/stores/perDiem/PerDiemStore';
import type { PermissionStore } from '#/stores/permissions/PermissionStore';
import type { PurchaseOrdersStore } from '#/stores/purchaseOrders/PurchaseOrdersStore';
import type { SecurityStore } from '#/stores/security/SecurityStore';
import type { SharedFilesStore } from '#/stores/sharedFiles/SharedFilesStore';
import type { SubscriptionStore } from '#/stores/subscriptions/SubscriptionStore';
import type { SupplierStore } from '#/stores/suppliers/SupplierStore';
import type { SystemStore } from '#/stores/system/SystemStore';
import type { TeamStore } from '#/stores/teams/TeamStore';
import type { ThreeDsChallengeStore } from '#/stores/threeDsChallenges/ThreeDsChallengeStore';
import type { TriageRequestsStore } from '#/stores/triageRequests/TriageRequestsStore';
import type { UserStore } from '#/stores/users/UserStore';
import type { VacationStore } from '#/stores/vacations/VacationStore';

/** Holds every store of the running app. Rebuilding the app creates a new instance. */
export class RootStore {
  constructor(
    readonly accessControl: AccessControlStore,
    readonly accountStore: AccountStore,
    readonly auditLogStore: AuditLogStore,
    readonly balanceStore: BalanceStore,
    readonly balancePaymentStore: BalancePaymentStore,
    readonly balanceWithdrawalStore: BalanceWithdrawalStore,
    readonly bankAccountsStore: BankAccountsStore,
    readonly cardStore: CardStore,
    readonly cardsScreenStore: CardsScreenStore,
    readonly cardRequestStore: NewCardRequestStore,
    readonly configStore: ConfigStore,
    readonly ibanStore: IbanStore,
    readonly customFieldStore: CustomFieldStore,
    readonly expenseStore: ExpenseStore,
    readonly externalPaymentStore: ExternalPaymentStore,
    readonly sharedFilesExpenseStore: SharedFilesExpensesStore,
    readonly navigationStore: NavigationStore,
    readonly notificationStore: NotificationStore,
    readonly securityStore: SecurityStore,
    readonly sharedFilesStore: SharedFilesStore,
    readonly systemStore: SystemStore,
    readonly teamStore: TeamStore,
    readonly userStore: UserStore,
    readonly fundAtmRequestStore: FundAtmRequestStore,
    readonly inboxStore: InboxStore,
    readonly liveFeedStore: LiveFeedStore,
    readonly authConfigStore: AuthConfigStore,
    readonly applePayStore: ApplePayStore,
    readonly mileageStore: MileageStore,
    readonly openBankingStore: OpenBankingStore,
    readonly perDiem: PerDiemStore,
    readonly subscriptionStore: SubscriptionStore,
    readonly supplierStore: SupplierStore,
    readonly googleApiStore: GoogleApiStore,
    readonly permissionsStore: PermissionStore,
    readonly vacationStore: VacationStore,
    readonly triageRequestsStore: TriageRequestsStore,
    readonly threeDsChallengeStore: ThreeDsChallengeStore,
    readonly intercomStore: IntercomStore,
    readonly purchaseOrdersStore: PurchaseOrdersStore,
  ) {}

  /** The cleanup functions of the stores that have been started. */
  private readonly ends = new Map<StartingStore, (() => void)[]>();
  private isDisposed = false;

  /** Starts the stores that the first screen needs. */
  async start(force?: boolean) {
    this.startAll([this.systemStore, this.configStore]);
    const isConfigured = this.configStore.init(force);
    this.startAll([
      this.navigationStore,
      this.userStore,
      this.applePayStore,
      this.accountStore,
      this.securityStore,
      this.customFieldStore,
      this.sharedFilesStore,
      this.expenseStore,
      // The live feed starts early, because the expenses may load long before their screen shows,
      // for example while the user verifies the phone.
      this.liveFeedStore,
      this.intercomStore,
    ]);
    // This runs after the stores have started, because it may find that the session is rejected.
    await this.authConfigStore.applyLastUsedAuthConfigIfAny();
    askEarly(this).catch(reportError);
    await isConfigured;
  }

  /** Starts the remaining stores once the first screen has rendered. Safe to call repeatedly. */
  startOthers() {
    this.startAll(Object.values(this));
  }

  dispose() {
    this.isDisposed = true;
    // Dispose in reverse order, because later stores depend on earlier ones.
    for (const end of [...this.ends.values()].reverse().flat()) end();
  }

  private startAll(stores: unknown[]) {
    if (this.isDisposed) return;
    for (const store of stores) {
      if (isStarting(store) && !this.ends.has(store)) this.ends.set(store, store.start());
    }
  }
}

/** A store that does nothing by itself until `start`, which returns its cleanup functions. */
interface StartingStore {
  start(): (() => void)[];
}

const isStarting = (store: unknown): store is StartingStore =>
  store instanceof Object && 'start' in store;
