import {
  CommonActions,
  createNavigationContainerRef,
  StackActions,
} from '@react-navigation/native';

import type { ExpensePaymentType } from '#/contracts/expenses/expenses';
import i18n from '#/i18n/i18n';
import { identity } from '#/platform/identity';
import { CardsNavigation } from '#/stores/navigation/CardsNavigation';
import { InboxNavigation } from '#/stores/navigation/InboxNavigation';
import { LoginNavigation } from '#/stores/navigation/LoginNavigation';
import { MileageNavigation } from '#/stores/navigation/MileageNavigation';
import { NavigationBase, type ParamsOf } from '#/stores/navigation/NavigationBase';
import { OpenScreen } from '#/stores/navigation/OpenScreen';
import { PerDiemNavigation } from '#/stores/navigation/PerDiemNavigation';
import { PurchaseOrdersNavigation } from '#/stores/navigation/PurchaseOrdersNavigation';
import {
  isConfirmation,
  type AppRoutes,
  type Confirmation,
  type Routes,
  type SignInRoutes,
  type TabRoutes,
} from '#/stores/navigation/routes';
import type { CreateExpenseMode } from '#/stores/navigation/sharedFiles';
import {
  beginning,
  belowConfirmations,
  bringsFiles,
  continued,
  isCapture,
  keysOf,
  resetTo,
  screensAround,
  unfinished,
  type OpenScreens,
  type StackRoute,
} from '#/stores/navigation/stack';
import { tabTitle } from '#/stores/navigation/tabTitle';
import { displaySuccessToast } from '#/stores/toasts';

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
  /** The keys of the screens on which something would be lost. */
  private readonly unsaved = new Set<string>();
  /** By the keys of the screens that belong to an account: its id. */
  private readonly accounts = new Map<string, string>();

  constructor() {
    super(createNavigationContainerRef<Routes>());
  }

  start() {
    return [
      // What one user asked for must not open in front of the next.
      identity.hub.auth.subscribe(({ event }) => {
        if (event === 'signOut') this.dropWaits();
      }),
      () => this.end(),
    ];
  }

  openHomePage() {
    this.endTask();
  }

  openExpenses() {
    this.openTab('Expenses');
  }

  openExpense(options?: { expenseId?: string; forcePickDocument?: boolean }) {
    this.openAboveTabs('Expense', { ...options });
  }

  openNewExpense(
    type: ExpensePaymentType,
    createExpenseMode?: CreateExpenseMode,
    expenseId?: string,
  ) {
    this.open('NewExpense_Camera', { type, createExpenseMode, expenseId });
  }

  openAddBankAccountScreen(createExpenseMode?: CreateExpenseMode) {
    this.open('NewExpense_AddBankAccount', createExpenseMode && { createExpenseMode });
  }

  openReimbursementDetailsScreen() {
    this.open('ReimbursementDetails');
  }

  openAddMileageScreen(params?: AppRoutes['NewExpense_AddMileage']) {
    this.open('NewExpense_AddMileage', params);
  }

  openConfigurePerDiemScreen(params?: AppRoutes['PerDiem_ConfigureExpense']) {
    this.open('PerDiem_ConfigureExpense', params);
  }

  openExpenseExtraction(type: ExpensePaymentType, expenseId?: string) {
    this.openAboveTabs('NewExpense_Extraction', { type, expenseId });
  }

  /** Each level of sub-categories lies above the last one. */
  openExpenseCategories(selection?: AppRoutes['ExpenseSubCategories'], expenseId?: string) {
    if (!selection) return this.open('ExpenseCategories', expenseId ? { expenseId } : undefined);
    this.navigate(StackActions.push('ExpenseSubCategories', { expenseId, ...selection }));
  }

  openCustomFieldChildren(
    customField: AppRoutes['ExpenseCustomFieldChildren']['customField'],
    parentCustomFieldValue: AppRoutes['ExpenseCustomFieldChildren']['parentCustomFieldValue'],
    pageDepth: number,
    expenseId?: string,
  ) {
    const params = { customField, parentCustomFieldValue, pageDepth, expenseId };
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

  /** From the screen that's in front at the time of asking: a second press doesn't close another one. */
  goBack = () => {
    const { routes = [], index = 0 } = this.navigator.current?.getRootState() ?? {};
    if (index) new OpenScreen(this, routes[index]?.key).close();
    else this.navigate(CommonActions.goBack());
  };

  /** Hands what was picked to the screen that opened the picker. */
  goBackWithParams = (params: object) => {
    this.press(({ below, task, above }) => {
      const opener = task.at(-2);
      if (!opener) return [...below, ...task, ...above];
      const informed = { ...opener, params: { ...opener.params, ...params } };
      return [...below, ...task.slice(0, -2), informed, ...above];
    });
  };

  popToTop = () => this.endTask();

  /** Also from what must be decided in time. */
  openForgotCode() {
    this.navigate(CommonActions.navigate('ForgotSecurityCode'));
  }

  /** Once it has opened. */
  closeForgotCode() {
    this.navigate(() => {
      const { routes = [] } = this.navigator.getRootState() ?? {};
      this.closeScreen(routes.findLast(isForgotCode)?.key);
      return undefined;
    });
  }

  openSettings() {
    this.open('Settings');
  }

  openApplePaySplashScreen() {
    this.open('ApplePaySplashScreen');
  }

  openApplePaySuccessScreen = () => {
    this.open('ApplePaySuccessScreen');
  };

  openSharedFiles(params: AppRoutes['SharedFiles']) {
    this.open('SharedFiles', params);
  }

  openInvalidSharedFilesScreen() {
    this.open('InvalidFileTypes');
  }

  openAddNewExpense(createExpenseMode?: CreateExpenseMode) {
    this.open('AddNewExpense', { createExpenseMode });
  }

  openOutOfOfficeScreen(params?: AppRoutes['OutOfOffice']) {
    this.open('OutOfOffice', params);
  }

  openAddSubstitutesScreen(params?: AppRoutes['AddSubstitutes']) {
    this.open('AddSubstitutes', params);
  }

  openExpensePurchaseOrderList(params: AppRoutes['ExpenseDetailsPurchaseOrder']) {
    this.open('ExpenseDetailsPurchaseOrder', params);
  }

  openConfirmLoginScreen(params: AppRoutes['ConfirmLogin']) {
    this.openConfirmation('ConfirmLogin', params);
  }

  openMfaSmsScreen(params: SignInRoutes['MfaSms']) {
    this.open('MfaSms', params);
  }

  openMfaAwaitPushAuthScreen(params: SignInRoutes['AwaitPushChallengeResolution']) {
    this.open('AwaitPushChallengeResolution', params);
  }

  /**
   * For whatever opens without a press on the screen in front, such as a message or a late answer. It
   * lies above what the user has not finished, and below what must be decided in time.
   */
  arrive<Name extends keyof AppRoutes>(name: Name, ...[params]: ParamsOf<AppRoutes[Name]>) {
    this.rearrange(({ below, task }) => {
      const route = { name, params };
      // A task finds its screens by name, so two captures in one task would share a screen. With
      // only the tabs open, the user may just have pressed for a capture that hasn't opened yet.
      const mayMeetCapture = bringsFiles(route) && (!task.length || task.some(isCapture));
      const isOwnTask = mayMeetCapture || task.some(this.isUnsaved);
      if (!isOwnTask) return [...below, ...continued(task, route)];
      return [...below, ...task, beginning(route, [...below, ...task])];
    });
  }

  /** Going back leads to the first tab, or to what the user had not finished. */
  arriveAtExpense(params?: AppRoutes['Expense']) {
    // What is unfinished leads back to the tab on which it began.
    if (!this.unsaved.size) this.selectFirstTabBelow();
    this.rearrange((_, routes) => {
      const below = unfinished(routes, this.isUnsaved);
      const open = screensAround(below).task.find(isExpense(params?.expenseId));
      // Its user is at work on it. What couldn't be uploaded needs a screen of its own.
      if (open && !params?.documents) return below.slice(0, below.indexOf(open) + 1);
      return [...below, beginning({ name: 'Expense', params }, below)];
    });
  }

  /** Like `arrive`, for a tab: it waits below what the user has not finished, who learns where. */
  arriveAtTab<Name extends keyof TabRoutes>(name: Name, ...[params]: ParamsOf<TabRoutes[Name]>) {
    this.navigate(() => this.selectTab(name, params));
    this.rearrange((_, routes) => unfinished(routes, this.isUnsaved));
    this.navigate(() => {
      const [, ...above] = this.navigator.getRootState()?.routes ?? [];
      const tab = tabTitle(i18n.t, name);
      // A toast would lie over the amount that must be decided on.
      const isWorkInFront = above.length > 0 && !above.some(isConfirmation);
      if (isWorkInFront) displaySuccessToast(i18n.t('common:findInTab', { tab }));
      return undefined;
    });
  }

  /** For a screen that closes itself: exactly this one, also from below others. */
  closeScreen(key: string | undefined) {
    new OpenScreen(this, key).close();
  }

  /** Closes the screen or, if it's the selected tab, goes to the first tab. */
  leave(key: string | undefined) {
    const [tabs] = this.navigator.current?.getRootState()?.routes ?? [];
    if (key && keysOf(tabs).includes(key)) this.navigate(() => this.selectTab('Expenses'));
    else this.closeScreen(key);
  }

  /** Together with what was opened from it. */
  closeFrom(key: string) {
    this.rearrange((_, routes) => {
      const { below, task, above } = screensAround(routes, key);
      const index = task.findIndex((route) => route.key === key);
      return index < 0 ? routes : [...below, ...task.slice(0, index), ...above];
    });
  }

  /** Calls the listener once the screen is no longer on display. Returns how to stop listening. */
  whenScreenIsLeft(key: string | undefined, listener: () => void): () => void {
    if (!key) return () => {};
    const stop = this.navigator.addListener('state', () => {
      if (keysOf(this.navigator.getRootState()?.routes.at(-1)).includes(key)) return;
      stop();
      listener();
    });
    return stop;
  }

  /** Until the returned function is called, nothing that opens by itself closes this screen. */
  keepOpen(key: string): () => void {
    this.unsaved.add(key);
    return () => void this.unsaved.delete(key);
  }

  /** Until the returned function is called, the screen and those opened from it belong to this account. */
  belongTo(accountId: string, key: string): () => void {
    this.accounts.set(key, accountId);
    return () => void this.accounts.delete(key);
  }

  /** Nothing else is open. */
  get isAtTabs(): boolean {
    return !this.navigator.current?.getRootState()?.index;
  }

  get isConfirmationOpen(): boolean {
    return Boolean(this.navigator.current?.getRootState()?.routes.some(isConfirmation));
  }

  /** Absent while what the user does belongs to none. */
  get accountInFront(): string | undefined {
    const { routes = [] } = this.navigator.current?.getRootState() ?? {};
    const { task } = screensAround(routes, this.frontKeys[0]);
    return task.map(({ key = '' }) => this.accounts.get(key)).findLast(Boolean);
  }

  override dropWaits() {
    super.dropWaits();
    this.sections.forEach((section) => section.dropWaits());
  }

  override end() {
    super.end();
    this.sections.forEach((section) => section.end());
  }

  /** The user's task ends, so that going back leads to the first tab or to what had been interrupted. */
  private openAboveTabs<Name extends 'Expense' | 'NewExpense_Extraction'>(
    name: Name,
    params: AppRoutes[Name],
  ) {
    this.selectFirstTabBelow();
    this.press(({ below, above }) => [...below, beginning({ name, params }, below), ...above]);
  }

  /** Once the tabs are covered by what opens next: before that, the open one wouldn't hear that it's left. */
  private selectFirstTabBelow() {
    this.navigate(() => {
      const stopListening = this.navigator.addListener('state', () => {
        stopListening();
        const selection = this.selectTab('Expenses');
        if (selection && this.navigator.getRootState()?.index) this.navigator.dispatch(selection);
      });
      return undefined;
    });
  }

  /**
   * Brings a confirmation to the front, reusing its screen if that is open already. Only the screen
   * that resets the security code stays above it: its user couldn't pass the confirmation's keypad.
   */
  private openConfirmation(name: Confirmation, params?: AppRoutes['ConfirmLogin']) {
    this.navigate(() => {
      const state = this.navigator.getRootState();
      if (!state) return undefined;
      const open = state.routes.find((route) => route.name === name);
      const routes: StackRoute[] = state.routes.filter((route) => route !== open);
      const place = isForgotCode(routes.at(-1)) ? routes.length - 1 : routes.length;
      routes.splice(place, 0, { ...open, name, params });
      return resetTo(state, routes);
    });
  }

  /** Of all that lies below what must be decided in time. */
  private rearrange(change: (open: OpenScreens, routes: StackRoute[]) => StackRoute[]) {
    this.navigate(() => {
      const state = this.navigator.getRootState();
      if (!state) return undefined;
      const routes = belowConfirmations(state.routes);
      const confirmations = state.routes.slice(routes.length);
      return resetTo(state, [...change(screensAround(routes), routes), ...confirmations]);
    });
  }

  private readonly isUnsaved = (route: StackRoute) => {
    const { key = '' } = route;
    // A screen registers its account and its unsaved work on mount. Its files count before that.
    return this.unsaved.has(key) || (bringsFiles(route) && !this.accounts.has(key));
  };
}

const isForgotCode = (route?: StackRoute) => route?.name === 'ForgotSecurityCode';

const isExpense =
  (id: string | undefined) =>
  ({ name, params }: StackRoute) =>
    name === 'Expense' && (params as AppRoutes['Expense'])?.expenseId === id;
