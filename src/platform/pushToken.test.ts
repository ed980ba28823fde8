import { getPlatformToken } from '#/platform/pushToken';

const mockAsk = jest.fn();
jest.mock('expo', () => ({ requireNativeModule: () => ({ getDevicePushTokenAsync: mockAsk }) }));

test('a failed question for the token leaves the next ones alone, and all at once share one', async () => {
  mockAsk.mockRejectedValueOnce(new Error('No network')).mockResolvedValue('token');
  await expect(getPlatformToken()).rejects.toThrow('No network');
  expect(await Promise.all([getPlatformToken(), getPlatformToken()])).toEqual(['token', 'token']);
  expect(mockAsk).toHaveBeenCalledTimes(2);
});
