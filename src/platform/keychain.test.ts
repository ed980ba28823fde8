import type { KeychainService } from '#/platform/keychain';

const mockPhone = {
  os: 'android',
  entries: new Map<string, object>(),
  storage: new Map<string, string>(),
  failure: undefined as Error | undefined,
};

jest.mock('#/platform/os', () => ({
  get os() {
    return mockPhone.os;
  },
}));
jest.mock('#/platform/keyValueStorage', () => ({
  keyValueStorage: {
    get: async (key: string) => mockPhone.storage.get(key),
    set: async (key: string, value: string) => void mockPhone.storage.set(key, value),
  },
}));
jest.mock('react-native-keychain', () => ({
  ACCESSIBLE: {},
  getGenericPassword: async ({ service }: { service: string }) => {
    if (mockPhone.failure) throw mockPhone.failure;
    return mockPhone.entries.get(service) ?? false;
  },
  setGenericPassword: async (username: string, password: string, options: { service: string }) =>
    void mockPhone.entries.set(options.service, { username, password }),
  resetGenericPassword: async ({ service }: { service: string }) =>
    mockPhone.entries.delete(service),
}));

const SERVICE: KeychainService = 'corvane-push-factors';
const entry = { username: 'maya', password: '1234' };

/** Imports a fresh keychain module, as if the app had just launched. */
async function startApp(os: string) {
  mockPhone.os = os;
  jest.resetModules();
  return (await import('./keychain')).keychain;
}

beforeEach(() => {
  mockPhone.entries.clear();
  mockPhone.storage.clear();
  mockPhone.failure = undefined;
});

test('an iPhone gives nothing of an earlier installation, and keeps what the new one stores', async () => {
  mockPhone.entries.set(SERVICE, entry);
  const keychain = await startApp('ios');
  expect(await keychain.get(SERVICE)).toBeUndefined();
  await keychain.set(SERVICE, entry);
  expect(await (await startApp('ios')).get(SERVICE)).toEqual(entry);
});

test.each([
  ['E_CRYPTO_FAILED', undefined, 0],
  ['E_KEYSTORE_ACCESS_ERROR', 'rejected', 1],
])('an entry that Android fails to read with %s', async (code, answer, left) => {
  mockPhone.entries.set(SERVICE, entry);
  mockPhone.failure = Object.assign(new Error(code), { code });
  const keychain = await startApp('android');
  expect(await keychain.get(SERVICE).catch(() => 'rejected')).toBe(answer);
  expect(mockPhone.entries.size).toBe(left);
});
