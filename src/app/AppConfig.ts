import type { RootStore } from '#/app/RootStore';
import { Stores } from '#/app/Stores';
import i18n from '#/i18n/i18n';
import { identity } from '#/platform/identity';
import {
  createApiClient,
  createSecurityApiClient,
  createSessionApiClient,
  createVerificationApiClient,
  forgetRejectedSession,
  INVALIDATE_APP_CONFIG,
} from '#/services/http/clients';
import { Services } from '#/services/Services';
import { TokenStorage } from '#/stores/mfa/TokenStorage';

type SetStore = (store: RootStore) => void;

/** Builds the stores and services that the screens depend on. */
export const AppConfig = {
  /** Builds and starts the stores. If builds overlap, the one that finishes last wins. */
  async configureRootStore(setStore: SetStore, force = false): Promise<void> {
    const store = buildStores();
    // This preloads the tokens. A failure can be ignored here, as it reaches whoever needs them
    // later.
    TokenStorage.sync().catch(() => undefined);
    try {
      await store.start(force);
    } catch (error) {
      store.dispose();
      throw error;
    }
    setStore(store);
  },

  /** Calls `rebuild` whenever the server rejects the session, for as long as the app runs. */
  onRootStoreChanged(rebuild: () => void) {
    identity.hub.system.subscribe(({ event }) => {
      if (event === INVALIDATE_APP_CONFIG) rebuild();
    });
  },
};

function buildStores(): RootStore {
  const systemStore = new Stores.System.Store();
  const configStore = new Stores.Config.Store(systemStore);
  const authConfigStore = new Stores.Mfa.AuthConfigStore(configStore.cognitoConfig);
  forgetRejectedSession();
  const client = createApiClient();
  const sessionClient = createSessionApiClient();
  const navigationStore = new Stores.Navigation.Store();
  const userStore = new Stores.Users.Store(
    new Services.Users.Service(client),
    new Services.Mfa.Service(createVerificationApiClient()),
    Services.Insurance.createService(client),
    authConfigStore,
    navigationStore,
    systemStore,
  );
  const applePayStore = new Stores.ApplePay.Store(configStore);
  const accountStore = new Stores.Accounts.Store(new Services.Accounts.Service(client), userStore);
  const securityStore = new Stores.Security.Store(
    accountStore,
    new Services.Security.Service(createSecurityApiClient()),
    userStore,
    navigationStore,
    systemStore,
  );
  const accessControl = Stores.AccessControl.createStore(accountStore, userStore);
  const customFieldStore = new Stores.CustomFields.Store(accountStore, userStore);
  const teamStore = new Stores.Teams.Store(customFieldStore, accountStore, userStore);
  const sharedFilesStore = new Stores.SharedFiles.Store(accountStore, navigationStore);
  const expenseStore = new Stores.Expenses.Store(
    accessControl,
    accountStore,
    userStore,
    navigationStore,
    securityStore,
    customFieldStore,
    teamStore,
  );
  const sharedFilesExpenseStore = new Stores.Expenses.SharedFilesExpensesStore(
    expenseStore,
    accountStore,
    navigationStore,
  );
  const balanceStore = Stores.Balances.createStore(accountStore);
  const balancePaymentStore = Stores.BalancePayments.createStore(
    accountStore,
    expenseStore,
    navigationStore,
    systemStore,
  );
  const balanceWithdrawalStore = Stores.BalanceWithdrawals.createStore(
    accountStore,
    balanceStore,
    navigationStore,
    systemStore,
  );
  const bankAccountsStore = Stores.BankAccounts.createStore(
    accessControl,
    accountStore,
    userStore,
    navigationStore,
  );
  const fundAtmRequestStore = Stores.FundAtmRequests.createStore(accountStore);
  const cardStore = new Stores.Cards.Store(
    accountStore,
    applePayStore,
    fundAtmRequestStore,
    navigationStore,
    configStore,
  );
  const cardRequestStore = Stores.CardRequests.createStore(accountStore);
  const subscriptionStore = new Stores.Subscriptions.Store(accountStore);
  const supplierStore = new Stores.Suppliers.Store(accountStore);
  const externalPaymentStore = Stores.ExternalPayments.createStore(
    accountStore,
    expenseStore,
    navigationStore,
    systemStore,
  );
  const threeDsChallengeStore = Stores.ThreeDsChallenges.createStore(
    accountStore,
    navigationStore,
    systemStore,
    userStore,
  );
  const auditLogStore = Stores.AuditLogs.createStore(accountStore);
  const inboxStore = Stores.Inbox.createStore(
    fundAtmRequestStore,
    cardRequestStore,
    systemStore,
    userStore,
    navigationStore,
    sessionClient,
  );
  const liveFeedStore = Stores.LiveFeed.createStore(
    accountStore,
    expenseStore,
    balancePaymentStore,
    balanceWithdrawalStore,
    externalPaymentStore,
    inboxStore,
    sessionClient,
  );
  const triageRequestsStore = Stores.TriageRequests.createStore(
    Services.TriageRequests.createService(sessionClient),
    expenseStore,
    accountStore,
    navigationStore,
    inboxStore,
  );
  const notificationStore = new Stores.Notifications.Store(
    new Services.Devices.Service(client),
    userStore,
    expenseStore,
    inboxStore,
    cardStore,
    balancePaymentStore,
    externalPaymentStore,
    balanceWithdrawalStore,
    bankAccountsStore,
    threeDsChallengeStore,
    systemStore,
  );
  const mileageStore = Stores.Mileage.createStore(accountStore);
  const perDiem = Stores.PerDiem.createStore(accountStore);
  const ibanStore = Stores.Iban.createStore(accountStore);
  const googleApiStore = Stores.GoogleApi.createStore(configStore);
  const vacationStore = Stores.Vacations.createStore(accessControl, accountStore, userStore);
  const openBankingStore = Stores.OpenBanking.createStore(accountStore);
  const permissionsStore = Stores.Permissions.createStore(systemStore);
  const cardsScreenStore = Stores.CardsScreen.createStore(
    accessControl,
    accountStore,
    cardStore,
    configStore,
    securityStore,
    systemStore,
    userStore,
    navigationStore,
    subscriptionStore,
    i18n.t,
  );
  const intercomStore = Stores.Intercom.createStore(userStore);
  const purchaseOrdersStore = new Stores.PurchaseOrders.PurchaseOrdersStore(accountStore);

  return new Stores.Root.Store(
    accessControl,
    accountStore,
    auditLogStore,
    balanceStore,
    balancePaymentStore,
    balanceWithdrawalStore,
    bankAccountsStore,
    cardStore,
    cardsScreenStore,
    cardRequestStore,
    configStore,
    ibanStore,
    customFieldStore,
    expenseStore,
    externalPaymentStore,
    sharedFilesExpenseStore,
    navigationStore,
    notificationStore,
    securityStore,
    sharedFilesStore,
    systemStore,
    teamStore,
    userStore,
    fundAtmRequestStore,
    inboxStore,
    liveFeedStore,
    authConfigStore,
    applePayStore,
    mileageStore,
    openBankingStore,
    perDiem,
    subscriptionStore,
    supplierStore,
    googleApiStore,
    permissionsStore,
    vacationStore,
    triageRequestsStore,
    threeDsChallengeStore,
    intercomStore,
    purchaseOrdersStore,
  );
}
