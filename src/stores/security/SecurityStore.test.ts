import { observable, runInAction } from 'mobx';

import type { Account } from '#/contracts/records/accounts';
import type { UserProfile } from '#/contracts/records/users';
import { biometrics } from '#/platform/biometrics';
import { keychain } from '#/platform/keychain';
import { keyValueStorage } from '#/platform/keyValueStorage';
import type { SecurityService } from '#/services/security/SecurityService';

import { SecurityStore } from './SecurityStore';

jest.mock('#/platform/biometrics');
jest.mock('#/platform/keychain');
jest.mock('#/platform/keyValueStorage', () => ({
  keyValueStorage: { get: jest.fn(), set: jest.fn() },
}));

const settled = () => new Promise(setImmediate);
const userOf = (id: string) => ({ id }) as UserProfile;

/** A platform that knows one code, for a phone whose user unlocks by fingerprint. */
function setUp({ code = '1234' } = {}) {
  const service = {
    hasSecurityCode: jest.fn(async () => true),
    verifySecurityCode: jest.fn(async (typed: string) => typed === code),
    setSecurityCode: jest.fn(async () => {}),
    resetSecurityCode: jest.fn(async () => {}),
  };
  const accounts = observable(
    { account: undefined as Account | undefined },
    { account: observable.ref },
  );
  const users = observable(
    { user: userOf('maya') as UserProfile | undefined, checkSession: async () => {} },
    { user: observable.ref, checkSession: false },
  );
  const system = observable({ appState: 'active', hasNetworkConnection: true });
  const navigation = {
    goBack: jest.fn(),
    openForgotCode: jest.fn(),
    whenScreenIsLeft: () => () => {},
  };
  const store = new SecurityStore(
    accounts,
    service as unknown as SecurityService,
    users,
    navigation,
    system,
  );
  const switchAccount = () => runInAction(() => (accounts.account = {} as Account));
  return { store, service, users, system, navigation, switchAccount };
}

beforeEach(() => {
  jest.mocked(keyValueStorage.get).mockResolvedValue('true');
  jest.mocked(biometrics.isEnrolled).mockResolvedValue(true);
  jest.mocked(biometrics.getSupportedKinds).mockResolvedValue(['fingerprint', 'face']);
  jest.mocked(biometrics.authenticate).mockResolvedValue(true);
});

test.each([
  ['the own code', { username: 'maya', password: '1234' }, true],
  ['a code changed elsewhere', { username: 'maya', password: '4321' }, false],
  ["another user's code", { username: 'oliver', password: '1234' }, false],
])('a finger opens with %s', async (_case, entry, opens) => {
  const { store, switchAccount } = setUp();
  switchAccount();
  await settled();
  jest.mocked(keychain.get).mockResolvedValue(entry);
  const onEnd = jest.fn();
  store.requestAppAuth().then(onEnd);
  await settled();
  expect(store.isUserAllowed).toBe(opens);
  expect(store.showSecurityCodeModal).toBe(!opens);
  expect(onEnd.mock.calls).toEqual(opens ? [[{ biometryType: 'FaceID' }]] : []);
  store.dispose();
});

test('locks at once for another account, another user and the background', async () => {
  const { store, service, users, system, switchAccount } = setUp();
  const changes: (() => unknown)[] = [
    switchAccount,
    () => (users.user = userOf('maya')),
    () => (system.appState = 'background'),
  ];
  service.hasSecurityCode.mockRejectedValue(new Error('No answer'));
  for (const change of changes) {
    store.onSuccessAppAuthentication({ biometryType: 'None' });
    runInAction(() => void change());
    expect(store.isUserAllowed).toBe(false);
  }
  store.dispose();
});

test('a code that was right before the app was left opens nothing', async () => {
  const { store, system } = setUp();
  store.requestAppAuth();
  await settled();
  const check = store.verifyAppAuth('1234');
  runInAction(() => (system.appState = 'background'));
  await check;
  expect(store.isUserAllowed).toBe(false);
  expect(store.showSecurityCodeModal).toBe(true);
  await store.verifyAppAuth('1234');
  expect(store.isUserAllowed).toBe(true);
  store.dispose();
});

test('an answer from before the first code was saved is asked for again', async () => {
  const { store, service, switchAccount } = setUp();
  let answer = (_has: boolean) => {};
  service.hasSecurityCode.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  switchAccount();
  await store.setSecurityCode('2580');
  answer(false);
  await settled();
  expect(store.hasSecurityCode).toBe(true);
  store.dispose();
});

test('a cancelled check leaves the screen, unless something waits; a sign-out forgets both', async () => {
  const { store, users, navigation } = setUp();
  const [one, other, next] = [jest.fn(), jest.fn(), jest.fn()];
  store.requestAppAuth().then(one);
  store.requestAppAuth().then(other);
  store.whenAppAuthEnds().then(next);
  store.cancelAppAuth();
  await settled();
  expect([one, other, next].map((it) => it.mock.calls)).toEqual([
    [[undefined]],
    [[undefined]],
    [[]],
  ]);
  expect(navigation.goBack).not.toHaveBeenCalled();

  store.requestAppAuth();
  store.cancelAppAuth();
  expect(navigation.goBack).toHaveBeenCalledTimes(1);

  store.requestAppAuth();
  store.whenAppAuthEnds().then(next);
  runInAction(() => (users.user = undefined));
  await settled();
  expect(store.showSecurityCodeModal).toBe(false);
  expect(next).toHaveBeenCalledTimes(1);
  store.dispose();
});
