/*
 * Checks how `NotificationStore` leads push messages to handlers, and how it starts, stops and
 * passes on tokens, with the push platform and the other stores replaced by fakes. `mockPhone`
 * holds what the mocked platform reports and the listeners it was given, so a test can change an
 * answer or replace a token from outside. The fakes write to `handled`, `signOutHooks` and
 * `trustedDeviceTokens`, which `beforeEach` renews, so a store must be created inside a test.
 */
import { observable, runInAction } from 'mobx';

import { identity } from '#/platform/identity';
import type { PushListener, PushPermission } from '#/platform/push';
import { NotificationStore } from '#/stores/notifications/NotificationStore';
import { Type, type PushNotificationData } from '#/stores/notifications/PushNotifications';

/**
 * The name has to begin with `mock`: jest moves `jest.mock` above the imports and lets its factory
 * refer to outer variables only if they have that prefix.
 */
const mockPhone = {
  permission: 'granted' as PushPermission,
  answer: undefined as Promise<PushPermission> | undefined,
  opened: new Set<PushListener>(),
  foreground: new Set<PushListener>(),
  launch: undefined as { data: Record<string, string> } | undefined,
  // Does nothing until `followPushToken` puts a listener here; calling it then acts as the
  // platform issuing a new token.
  replacePushToken: (_token: string) => {},
  replacePlatformToken: (_token: string) => {},
  end: jest.fn(async () => undefined),
};

jest.mock('#/platform/push', () => {
  // Returns the function that detaches the listener, so the size of each set tells how many
  // listeners are attached at the moment.
  const follow = (moment: 'opened' | 'foreground') => (listener: PushListener) => {
    mockPhone[moment].add(listener);
    return () => mockPhone[moment].delete(listener);
  };
  return {
    readPushPermission: async () => mockPhone.permission,
    // Hands over the promise itself, so that a test can leave the question open and answer it
    // later.
    askPushPermission: () => mockPhone.answer,
    getPushToken: async () => 'token',
    getPlatformToken: async () => 'apple-token',
    followPushToken: (listener: (token: string) => void) => {
      mockPhone.replacePushToken = listener;
      return () => undefined;
    },
    followPlatformToken: (listener: (token: string) => void) => {
      mockPhone.replacePlatformToken = listener;
      return () => undefined;
    },
    followOpenedMessages: follow('opened'),
    followForegroundMessages: follow('foreground'),
    takeLaunchMessage: async () => mockPhone.launch,
    createPushChannel: async () => true,
    // The arrow function puts off reading `mockPhone` until the call, because the factory may run
    // before that constant is initialised.
    endPushMessages: () => mockPhone.end(),
  };
});

let handled: [handler: string, ...args: unknown[]][];
let signOutHooks: (() => Promise<unknown>)[];
let systemStore: { appState: string };
let trustedDeviceTokens: string[];
let devices: { persistToken: jest.Mock; removeToken: jest.Mock };

/** Returns a fake store that records every handler call. */
const noting = () =>
  new Proxy({} as never, {
    // Answers to any property name, so a call to an unexpected handler is recorded too. `handled`
    // is read at the time of the call, which lets a test assign a new array after creating the
    // store.
    get:
      (_, handler: string) =>
      async (...args: unknown[]) =>
        void handled.push([handler, ...args]),
  });

function createStore() {
  const userStore = {
    onPushChallengeReceived: async (data: PushNotificationData) =>
      void handled.push(['onPushChallengeReceived', data]),
    onPushTokenChange: async (token: string) => void trustedDeviceTokens.push(token),
    // Keeps the hooks instead of running them, so that a test decides when the sign-out happens.
    onUserSignOut: (hook: () => Promise<unknown>) => void signOutHooks.push(hook),
  };
  // The eight `noting()` fakes can't be told apart: a record names the handler, but not the store
  // it was called on.
  return new NotificationStore(
    devices as never,
    userStore,
    ...([noting(), noting(), noting(), noting(), noting(), noting(), noting(), noting()] as const),
    systemStore,
  );
}

beforeEach(() => {
  handled = [];
  signOutHooks = [];
  trustedDeviceTokens = [];
  // Has to be observable, because a test changes `appState` while the store is running and MobX
  // can't react to a plain object.
  systemStore = observable({ appState: 'active' });
  devices = { persistToken: jest.fn(async () => {}), removeToken: jest.fn(async () => {}) };
  // Leaves `end` alone, so its calls add up across tests until one clears them.
  Object.assign(mockPhone, { permission: 'granted', answer: undefined, launch: undefined });
  mockPhone.opened.clear();
  mockPhone.foreground.clear();
});

/**
 * Maps each message type to the handler it must reach, with `undefined` for none. Every plain
 * object inherits a `constructor` property, so that entry catches a lookup that mistakes an
 * inherited member for a handler.
 */
const HANDLERS: Record<string, string | undefined> = {
  BalancePaymentConfirm: 'handleBalancePaymentConfirmNotification',
  BulkBalancePaymentConfirm: 'handleBulkBalancePaymentConfirmNotification',
  ExternalPaymentConfirm: 'handleExternalPaymentConfirmNotification',
  BulkExternalPaymentConfirm: 'handleBulkExternalPaymentConfirmNotification',
  CardBlocked: 'handleCardBlockedNotification',
  CardClosed: 'handleCardClosedNotification',
  CardExpiring: 'handleCardExpiringNotification',
  LinkedCardBlocked: 'handleLinkedCardBlockedNotification',
  LinkedCardClosed: 'handleLinkedCardClosedNotification',
  LinkedCardExpiring: 'handleLinkedCardExpiringNotification',
  DigitalWalletTokenRejected: 'handleDigitalWalletTokenRejected',
  NewExpense: 'handleNewExpenseNotification',
  AwaitingExpenses: 'handleAwaitingExpensesNotification',
  ExpensesPaid: 'handleExpensesPaidNotification',
  AtmRequestApprove: 'handleAtmRequestNotification',
  AtmRequestApproved: 'handleAtmRequestNotification',
  AtmRequestRejected: 'handleAtmRequestNotification',
  FundRequestApprove: 'handleFundRequestNotification',
  FundRequestApproved: 'handleFundRequestNotification',
  FundRequestRejected: 'handleFundRequestNotification',
  CardRequestApprove: 'handleCardRequestNotification',
  CardRequestApproved: 'handleCardRequestNotification',
  CardRequestRejected: 'handleCardRequestNotification',
  ExpenseRequestReturned: 'handleExpenseRequestReturnedNotification',
  TransactionFailed: 'handleTransactionFailedNotification',
  UserBankDetailsChanged: 'handleBankAccountChangedNotification',
  UpcomingMaintenance: undefined,
  MaintenanceCompleted: undefined,
  PurchaseOrderReturned: undefined,
  ThreeDsChallenge_Confirm: 'handleThreeDsChallengeConfirmNotification',
  verify_push_challenge: 'onPushChallengeReceived',
  constructor: undefined,
};

it('leads each type of message to its handler, with all that it says', async () => {
  const store = createStore();
  for (const [type, handler] of Object.entries(HANDLERS)) {
    handled = [];
    const data = { type, accountId: 'a' };
    await store.handleNewNotification({ data });
    // Putting `type` first makes a failure name the message concerned. Comparing the whole array
    // also catches a second handler call.
    expect([type, ...handled]).toEqual(handler ? [type, [handler, data]] : [type]);
  }
  // Keeps the table complete: a value added to `Type` fails here until it has an entry. The one
  // exception gets separate ids instead of the data, so it has its own test.
  const untested = Object.values(Type).filter((type) => !(type in HANDLERS));
  expect(untested).toEqual(['BalanceWithdrawalConfirm']);
});

it('tells a withdrawal by its ids, and that it was tapped', async () => {
  const data = { type: 'BalanceWithdrawalConfirm', accountId: 'a', requestId: 'r' };
  await createStore().handleNewNotification({ data });
  expect(handled).toEqual([['handleNotification', 'a', 'r', 'BalanceWithdrawalConfirm']]);
});

// The same challenge can pass or not depending on the app state: `ThreeDsChallenge_Confirm` passes
// when active but not when inactive, whereas `verify_push_challenge` passes even then.
it.each([
  ['NewExpense', 'active', false],
  ['ThreeDsChallenge_Confirm', 'active', true],
  ['ThreeDsChallenge_Confirm', 'inactive', false],
  ['verify_push_challenge', 'inactive', true],
])('in the foreground, %s while "%s" passes: %s', async (type, appState, passes) => {
  systemStore.appState = appState;
  await createStore().handleInAppNotification({ data: { type } });
  expect(handled.length > 0).toBe(passes);
});

it('listens once and signs the device out once, however often the app is shown', async () => {
  const store = createStore();
  // Reuses one store, so a listener left over from an earlier round would raise the sizes above 1.
  for (let round = 0; round < 3; round++) {
    await store.initNotifications();
    expect([mockPhone.opened.size, mockPhone.foreground.size]).toEqual([1, 1]);
    store.dispose();
    expect([mockPhone.opened.size, mockPhone.foreground.size]).toEqual([0, 0]);
  }
  // Runs all the hooks gathered over the three rounds; if each start had added its own removal,
  // the token would be removed three times.
  await Promise.all(signOutHooks.map((hook) => hook()));
  expect(devices.removeToken.mock.calls).toEqual([['token']]);
});

it('gives the platform and the second factor each their own token, and the one that replaces it', async () => {
  await createStore().initNotifications();
  // Must wait until `initNotifications` has resolved, since the store hands over its listeners
  // during that call.
  mockPhone.replacePushToken('token-2');
  mockPhone.replacePlatformToken('apple-token-2');
  expect(devices.persistToken.mock.calls).toEqual([['token'], ['token-2']]);
  expect(trustedDeviceTokens).toEqual(['apple-token', 'apple-token-2']);
});

it('does not start after it was taken down during the question for permission', async () => {
  let answer = (_: PushPermission) => {};
  mockPhone.permission = 'denied';
  // Takes `resolve` out of the promise, so that the test can dispose of the store first and grant
  // permission afterwards.
  mockPhone.answer = new Promise((resolve) => (answer = resolve));
  const store = createStore();
  const starting = store.initNotifications();
  store.dispose();
  answer('granted');
  await starting;
  // `dispose` ran before the grant, so a listener attached after it would still be counted here.
  expect(mockPhone.opened.size).toBe(0);
});

it('receives messages even when the platform does not take the token, and says so', async () => {
  const failure = new Error('No network');
  devices.persistToken.mockRejectedValue(failure);
  mockPhone.launch = { data: { type: 'NewExpense' } };
  // `toBe` demands the very same error object, yet the launch message must be handled and the
  // foreground listener attached despite it.
  await expect(createStore().initNotifications()).rejects.toBe(failure);
  expect(handled).toEqual([['handleNewExpenseNotification', mockPhone.launch.data]]);
  expect(mockPhone.foreground.size).toBe(1);
});

it('tells the platform of this phone until it has heard, whenever the user returns', async () => {
  // Fails the first call only; later ones fall back to the resolving mock from `beforeEach`.
  devices.persistToken.mockRejectedValueOnce(new Error('No network'));
  const store = createStore();
  await store.initNotifications().catch(() => undefined);
  for (const appState of ['background', 'active', 'background', 'active']) {
    runInAction(() => (systemStore.appState = appState));
    // Lets pending promise callbacks run before the next change of state.
    await new Promise(setImmediate);
  }
  // One failed call at the start and one successful retry make two; the other return to 'active'
  // must not add a third.
  expect(devices.persistToken).toHaveBeenCalledTimes(2);
  store.dispose();
});

it('gets no more messages for a user whose session has ended, whoever ended it', () => {
  mockPhone.end.mockClear();
  // No store is created in this test: the event sent through the hub has to be enough to end the
  // messages.
  identity.hub.auth.next({ event: 'signOut' });
  expect(mockPhone.end).toHaveBeenCalledTimes(1);
});
