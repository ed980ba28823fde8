const { removeWhatPhonesLack } = require('./e2e/support/phoneEngine');

removeWhatPhonesLack();
// The app brings its own.
delete Intl.PluralRules;
const { crypto } = globalThis;
Object.defineProperty(globalThis, 'crypto', {
  value: { getRandomValues: (array) => crypto.getRandomValues(array) },
});
delete globalThis.localStorage;
delete globalThis.sessionStorage;

// What these libraries and modules stand on exists on phones only. All that the app builds on them
// runs as it is.
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('@react-native-community/netinfo', () => ({
  configure: () => undefined,
  addEventListener: (listener) => {
    listener({ isConnected: true, isInternetReachable: true });
    return () => undefined;
  },
}));
jest.mock('react-native-keychain', () => {
  const entries = new Map();
  return {
    ACCESSIBLE: {},
    getGenericPassword: async ({ service }) => entries.get(service) ?? false,
    setGenericPassword: async (username, password, { service }) =>
      void entries.set(service, { username, password }),
    resetGenericPassword: async ({ service }) => entries.delete(service),
  };
});
jest.mock('expo-notifications', () => ({
  getDevicePushTokenAsync: async () => ({}),
  setBadgeCountAsync: async () => true,
  dismissAllNotificationsAsync: async () => undefined,
}));
jest.mock('#/platform/upload', () => ({
  uploadFiles: async ({ url, headers, files }) => {
    const form = new FormData();
    for (const { name, fileName, path, contentType } of files) {
      form.append(name, new Blob([path], { type: contentType }), fileName);
    }
    const answer = await fetch(url, { method: 'POST', headers, body: form });
    return { status: answer.status, body: await answer.text() };
  },
  rememberContent: async (path) => async (url) => (await (await fetch(url)).text()) === path,
}));
// The crash reporter starts timers when it is loaded, which would keep the tests from ending.
jest.mock('@sentry/react-native', () => ({}));
