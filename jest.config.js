module.exports = {
  preset: 'jest-expo',
  setupFiles: ['<rootDir>/jest.setup.js'],
  // Machines may be busy; a test that hangs still ends.
  testTimeout: 60_000,
  // A worker that has run many test files takes longer to end than the half second that Jest allows.
  workerIdleMemoryLimit: '250MB',
  testMatch: ['<rootDir>/{src,sandbox}/**/*.test.{ts,tsx}'],
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: [
    '/node_modules/(?!(.pnpm|(jest-)?react-native|@react-native|@react-native-community|expo|@expo|@expo-google-fonts|react-navigation|@react-navigation|@sentry/react-native|native-base|mobx|mobx-react-lite|axios))',
  ],
};
