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

// The crash reporter starts timers when it is loaded, which would keep the tests from ending.
jest.mock('@sentry/react-native', () => ({}));
