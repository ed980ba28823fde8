import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
  TabActions,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';

import type { ExpensePaymentType } from '#/contracts/expenses/expenses';
import { identity } from '#/platform/identity';
import { CardsNavigation } from '#/stores/navigation/CardsNavigation';
import { InboxNavigation } from '#/stores/navigation/InboxNavigation';
import { LoginNavigation } from '#/stores/navigation/LoginNavigation';
import { MileageNavigation } from '#/stores/navigation/MileageNavigation';
import { NavigationBase } from '#/stores/navigation/NavigationBase';
import { PerDiemNavigation } from '#/stores/navigation/PerDiemNavigation';
import { PurchaseOrdersNavigation } from '#/stores/navigation/PurchaseOrdersNavigation';
import { returnTo } from '#/stores/navigation/returnTo';
import {
  isConfirmation,
  type AppRoutes,
  type Confirmation,
  type Routes,
  type SignInRoutes,
} from '#/stores/navigation/routes';
import type { CreateExpenseMode } from '#/stores/navigation/sharedFiles';

/** How stores change what the user sees. */
export class NavigationStore extends NavigationBase {
  readonly cards = new CardsNavigation(this.navigator);
  readonly inbox = new InboxNavigation(this.navigator);
  readonly login = new LoginNavigation(this.navigator);
  readonly mileage = new MileageNavigation(this.navigator);
  readonly perDiem = new PerDiemNavigation(this.navigator);
  readonly purchaseOrders = new PurchaseOrdersNavigation(this.navigator);

  private readonly sections = [
    this.cards,
    this.inbox,
    this.login,
    this.mileage,
    this.perDiem,
    this.purchaseOrders,
  ];
  private readonly stopListening: () => void;

  constructor() {
    super(createNavigationContainerRef<Routes>());
    // What one user asked for must not open in front of the next.
    this.stopListening = identity.hub.listen('auth', ({ event }) => {
      if (event === 'signOut') this.dropWaits();
    });
  }

  openHomePage() {
    this.navigate(returnTo('App'));
  }

  openExpenses() {
    this.navigate(returnTo('Expenses'));
  }

  openExpense(options?: { forcePickDocument?: boolean }) {
    this.openAboveTabs('Expense', { forcePickDocument: options?.forcePickDocument });
  }

  /** A capture that shared files have interrupted waits below them: theirs is another one. */
  openNewExpense(type: ExpensePaymentType, createExpenseMode?: CreateExpenseMode) {
    const params = { type, createExpenseMode };
    this.navigate(() =>
      this.isInFront('NewExpense_Camera')
        ? returnTo('NewExpense_Camera', params)
        : StackActions.push('NewExpense_Camera', params),
    );
  }

  openAddBankAccountScreen(createExpenseMode?: CreateExpenseMode) {
    this.navigate(
      returnTo('NewExpense_AddBankAccount', createExpenseMode && { createExpenseMode }),
    );
  }

  openReimbursementDetailsScreen() {
    this.navigate(returnTo('ReimbursementDetails'));
  }

  openAddMileageScreen(params?: AppRoutes['NewExpense_AddMileage']) {
    this.navigate(returnTo('NewExpense_AddMileage', params));
  }

  openConfigurePerDiemScreen(params?: AppRoutes['PerDiem_ConfigureExpense']) {
    this.navigate(returnTo('PerDiem_ConfigureExpense', params));
  }

  openExpenseExtraction(type: ExpensePaymentType) {
    this.openAboveTabs('NewExpense_Extraction', { type });
  }

  /** Each level of sub-categories lies above the last one. */
  openExpenseCategories(selection?: AppRoutes['ExpenseSubCategories']) {
    this.navigate(
      selection
        ? StackActions.push('ExpenseSubCategories', { ...selection })
        : returnTo('ExpenseCategories'),
    );
  }

  openCustomFieldChildren(
    customField: AppRoutes['ExpenseCustomFieldChildren']['customField'],
    parentCustomFieldValue: AppRoutes['ExpenseCustomFieldChildren']['parentCustomFieldValue'],
    pageDepth: number,
  ) {
    const params = { customField, parentCustomFieldValue, pageDepth };
    this.navigate(StackActions.push('ExpenseCustomFieldChildren', params));
  }

  openBalancePaymentConfirmation() {
    this.openConfirmation('BalancePaymentConfirmation');
  }

  openBulkBalancePaymentConfirmation() {
    this.openConfirmation('BulkBalancePaymentConfirmation');
  }

  openExternalPaymentConfirmation() {
    this.openConfirmation('ExternalPaymentConfirmation');
  }

  openBulkExternalPaymentConfirmation() {
    this.openConfirmation('BulkExternalPaymentConfirmation');
  }

  openBalanceWithdrawalConfirmation() {
    this.openConfirmation('BalanceWithdrawalConfirmation');
  }

  openThreeDsChallengeConfirmation() {
    this.openConfirmation('ThreeDsChallengeConfirmation');
  }

  /** Unless another screen is in front. What else waits for a decision comes back from below. */
  closeConfirmation(name: Confirmation) {
    this.navigate(() => {
      if (!this.isInFront(name)) return undefined;
      const routes = this.navigator.getRootState()?.routes ?? [];
      const isAnotherOpen = routes.some((route) => route.name !== name && isConfirmation(route));
      return isAnotherOpen ? CommonActions.goBack() : returnTo('Expenses');
    });
  }

  /** From the screen that's in front at the time of asking: a second press doesn't close another one. */
  goBack = () => {
    if (this.navigator.current?.getRootState()?.index) this.closeScreen(this.screenInFront);
    else this.navigate(CommonActions.goBack());
  };

  /** Names the screen in front, for whoever closes it when some work is done. */
  get screenInFront(): string | undefined {
    const state = this.navigator.current?.getRootState();
    return state?.routes[state.index]?.key;
  }

  /** Exactly this one, also from below others that have opened meanwhile. */
  closeScreen(key: string | undefined) {
    this.navigate(() => {
      const { key: target, routes = [] } = this.navigator.getRootState() ?? {};
      const isOpen = routes.some((route) => route.key === key);
      return isOpen ? { ...CommonActions.goBack(), source: key, target } : undefined;
    });
  }

  /** Closes this screen, if it is still in front. */
  goBackFrom(screen: keyof AppRoutes) {
    this.navigate(() => (this.isInFront(screen) ? CommonActions.goBack() : undefined));
  }

  /** Hands what was picked to the screen that opened the picker. */
  goBackWithParams = (params: object) => {
    this.navigate(() => {
      const below = this.navigator.getRootState()?.routes.at(-2);
      return below && CommonActions.navigate(below.name, params, { pop: true, merge: true });
    });
  };

  popToTop = () => {
    this.navigate(StackActions.popToTop());
  };

  openForgotCode() {
    this.navigate(returnTo('ForgotSecurityCode'));
  }

  openSettings() {
    this.navigate(returnTo('Settings'));
  }

  openApplePaySplashScreen() {
    this.navigate(returnTo('ApplePaySplashScreen'));
  }

  openApplePaySuccessScreen = () => {
    this.navigate(returnTo('ApplePaySuccessScreen'));
  };

  openSharedFiles(params: AppRoutes['SharedFiles']) {
    this.navigate(returnTo('SharedFiles', params));
  }

  openInvalidSharedFilesScreen() {
    this.navigate(returnTo('InvalidFileTypes'));
  }

  openAddNewExpense(createExpenseMode?: CreateExpenseMode) {
    this.navigate(returnTo('AddNewExpense', { createExpenseMode }));
  }

  openOutOfOfficeScreen(params?: AppRoutes['OutOfOffice']) {
    this.navigate(returnTo('OutOfOffice', params));
  }

  openAddSubstitutesScreen(params?: AppRoutes['AddSubstitutes']) {
    this.navigate(returnTo('AddSubstitutes', params));
  }

  openExpensePurchaseOrderList(params: AppRoutes['ExpenseDetailsPurchaseOrder']) {
    this.navigate(returnTo('ExpenseDetailsPurchaseOrder', params));
  }

  openConfirmLoginScreen(params: AppRoutes['ConfirmLogin']) {
    this.openConfirmation('ConfirmLogin', params);
  }

  openMfaSmsScreen(params: SignInRoutes['MfaSms']) {
    this.navigate(returnTo('MfaSms', params));
  }

  openMfaAwaitPushAuthScreen(params: SignInRoutes['AwaitPushChallengeResolution']) {
    this.navigate(returnTo('AwaitPushChallengeResolution', params));
  }

  /** Tells once that the user has left the screen in front for another one. Answers how to stop. */
  whenScreenIsLeft(listener: () => void): () => void {
    const { current } = this.navigator;
    const key = current?.getCurrentRoute()?.key;
    if (!current || !key) return () => {};
    const stop = current.addListener('state', () => {
      if (openKeys(current.getRootState()).includes(key)) return;
      stop();
      listener();
    });
    return stop;
  }

  override dropWaits() {
    super.dropWaits();
    this.sections.forEach((section) => section.dropWaits());
  }

  override dispose() {
    this.stopListening();
    super.dispose();
    this.sections.forEach((section) => section.dispose());
  }

  /** Whatever was open closes, so that going back leads to the first tab, as the user left it. */
  private openAboveTabs<Name extends 'Expense' | 'NewExpense_Extraction'>(
    name: Name,
    params: AppRoutes[Name],
  ) {
    this.navigate(() => {
      const state = this.navigator.getRootState();
      if (!state) return undefined;
      const stopListening = this.navigator.addListener('state', () => {
        stopListening();
        this.openFirstTabBelow();
      });
      const routes = [this.tabs ?? { name: 'App' }, { name, params }];
      return CommonActions.reset({ ...state, index: 1, routes });
    });
  }

  /** Only once another screen covers the tabs: before that, the open one wouldn't hear that it's left. */
  private openFirstTabBelow() {
    const target = this.tabs?.state?.key;
    if (!target || this.navigator.getRootState()?.index === 0) return;
    this.navigator.dispatch({ ...TabActions.jumpTo('Expenses'), target });
  }

  /** One that's open already comes to the front, and closes none of those above it. */
  private openConfirmation(name: Confirmation, params?: AppRoutes['ConfirmLogin']) {
    this.navigate(() => {
      const state = this.navigator.getRootState();
      const open = state?.routes.find((route) => route.name === name);
      if (!state || !open) return CommonActions.navigate(name, params);
      const others = state.routes.filter((route) => route !== open);
      const routes = [...others, { ...open, params }];
      return CommonActions.reset({ ...state, index: others.length, routes });
    });
  }

  /** A screen that goes on by itself must not take away what has opened above it meanwhile. */
  isInFront(screen: keyof AppRoutes) {
    return this.navigator.getCurrentRoute()?.name === screen;
  }

  private get tabs() {
    return this.navigator.getRootState()?.routes.find(({ name }) => name === 'App');
  }
}

/** The route in front, and those that it lies in. */
function openKeys(state?: NavigationState | PartialState<NavigationState>): string[] {
  const route = state?.routes[state.index ?? 0];
  return route?.key ? [route.key, ...openKeys(route.state)] : [];
}
