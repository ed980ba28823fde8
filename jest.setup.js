// The crash reporter starts timers when it is loaded, which would keep the tests from ending.
jest.mock('@sentry/react-native', () => ({}));
