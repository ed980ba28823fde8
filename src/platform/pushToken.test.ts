import { endPlatformToken, getPlatformToken } from '#/platform/pushToken';

const mockAsk = jest.fn();
const mockEnd = jest.fn();
jest.mock('expo', () => ({
  requireNativeModule: () => ({
    getDevicePushTokenAsync: mockAsk,
    unregisterForNotificationsAsync: mockEnd,
  }),
}));

test('a failed question for the token leaves the next ones alone, and all at once share one', async () => {
  mockAsk.mockRejectedValueOnce(new Error('No network')).mockResolvedValue('token');
  await expect(getPlatformToken()).rejects.toThrow('No network');
  expect(await Promise.all([getPlatformToken(), getPlatformToken()])).toEqual(['token', 'token']);
  expect(mockAsk).toHaveBeenCalledTimes(2);
});

test('the next user gets no token that is about to end', async () => {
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
