module.exports = {
  preset: 'jest-expo',
  setupFiles: ['<rootDir>/jest.setup.js'],
  // Machines may be busy; a test that hangs still ends.
  testTimeout: 60_000,
  // A worker must end within half a second, and Node.js takes longer to return more memory.
  workerIdleMemoryLimit: '100MB',
  testMatch: ['<rootDir>/{src,sandbox}/**/*.test.{ts,tsx}'],
  moduleNameMapper: { '^#/(.*)$': '<rootDir>/src/$1' },
  transformIgnorePatterns: [
    '/node_modules/(?!(.pnpm|(jest-)?react-native|@react-native|@react-native-community|expo|@expo|@expo-google-fonts|react-navigation|@react-navigation|@sentry/react-native|native-base|mobx|mobx-react-lite|axios))',
  ],
};
