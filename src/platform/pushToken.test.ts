import type * as PushTokens from '#/platform/pushToken';

type Event = { token?: string; devicePushToken?: string };

const mockAsk = jest.fn();
const mockAskGoogle = jest.fn();
const mockEnd = jest.fn();
const mockListeners = new Map<string, (event: Event) => void>();
let mockSystem: 'android' | 'ios';

jest.mock('expo', () => {
  const addListener = (name: string, listener: (event: Event) => void) => {
    mockListeners.set(name, listener);
    return { remove: () => mockListeners.delete(name) };
  };
  return {
    requireNativeModule: () => ({
      getDevicePushTokenAsync: mockAsk,
      unregisterForNotificationsAsync: mockEnd,
      addListener,
    }),
    requireOptionalNativeModule: () =>
      mockSystem === 'ios' ? { getTokenAsync: mockAskGoogle, addListener } : null,
  };
});

function start(system: typeof mockSystem) {
  mockSystem = system;
  jest.resetModules();
  return jest.requireActual<typeof PushTokens>('#/platform/pushToken');
}

test('a failed question for the token leaves the next ones alone, and all at once share one', async () => {
  const { getPlatformToken, getPushToken } = start('android');
  mockAsk.mockRejectedValueOnce(new Error('No network')).mockResolvedValue('token');
  await expect(getPlatformToken()).rejects.toThrow('No network');
  expect(await Promise.all([getPlatformToken(), getPushToken()])).toEqual(['token', 'token']);
  expect(mockAsk).toHaveBeenCalledTimes(2);
});

test("an iPhone has a token of Google's service besides Apple's, and tells when either changes", async () => {
  const { followPlatformToken, followPushToken, getPlatformToken, getPushToken } = start('ios');
  mockAsk.mockResolvedValue('apple');
  mockAskGoogle.mockResolvedValue('google');
  const changes: string[] = [];
  followPlatformToken((token) => changes.push(token));
  followPushToken((token) => changes.push(token));
  expect(await Promise.all([getPlatformToken(), getPushToken()])).toEqual(['apple', 'google']);

  for (const devicePushToken of ['apple', 'apple-2']) {
    mockListeners.get('onDevicePushToken')?.({ devicePushToken });
  }
  for (const token of ['google', 'google-2']) mockListeners.get('onToken')?.({ token });
  expect(changes).toEqual(['apple-2', 'google-2']);
});

test("Android's one token reaches both of its followers when it's replaced", () => {
  const { followPlatformToken, followPushToken } = start('android');
  const [platform, trustedDevice] = [jest.fn(), jest.fn()];
  const stop = followPushToken(platform);
  followPlatformToken(trustedDevice);
  mockListeners.get('onDevicePushToken')?.({ devicePushToken: 'second' });
  stop();
  mockListeners.get('onDevicePushToken')?.({ devicePushToken: 'third' });
  expect(platform.mock.calls).toEqual([['second']]);
  expect(trustedDevice.mock.calls).toEqual([['second'], ['third']]);
});

test("an iPhone's build without the settings of Google's service still has Apple's token", async () => {
  const { getPlatformToken, getPushToken } = start('ios');
  mockAsk.mockResolvedValue('apple');
  mockAskGoogle.mockResolvedValue(null);
  expect(await Promise.all([getPlatformToken(), getPushToken()])).toEqual(['apple', undefined]);
});

test('the next user gets no token that is about to end', async () => {
  const { endPlatformToken, getPlatformToken } = start('android');
  let end = () => {};
  mockEnd.mockReturnValue(new Promise<void>((resolve) => (end = resolve)));
  mockAsk.mockClear().mockResolvedValue('next');
  const ending = endPlatformToken();
  const asking = getPlatformToken();
  await new Promise(setImmediate);
  expect(mockAsk).not.toHaveBeenCalled();
  end();
  await ending;
  expect(await asking).toBe('next');
});
