const mockPhone = {
  link: undefined as string | undefined,
  read: jest.fn(),
  clear: jest.fn(),
};

jest.mock('#/platform/os', () => ({ os: 'ios' }));
jest.mock('#/platform/links', () => ({
  launchLink: async () => mockPhone.link,
  followLinks: () => () => undefined,
}));
jest.mock('expo-share-intent/build/ExpoShareIntentModule', () => ({
  addListener: () => ({ remove: () => undefined }),
  getShareIntent: mockPhone.read,
  clearShareIntent: mockPhone.clear,
}));
jest.mock('expo-file-system', () => ({}));

async function startWith(link: string) {
  mockPhone.link = link;
  const { followReceivedFiles } = await import('./receivedFiles');
  followReceivedFiles(() => undefined)();
  await new Promise(setImmediate);
}

beforeEach(() => jest.clearAllMocks());

// The library would crash the app on these links.
test.each([
  'corvane://dataUrl=corvaneShareKey',
  'corvane://dataUrl=another#media',
  'corvane://dataUrl=corvaneShareKey#anything',
  'https://invite.corvane.example/?a=corvane://dataUrl=corvaneShareKey#media',
])('%s brings no files', async (link) => {
  await startWith(link);
  expect(mockPhone.read).not.toHaveBeenCalled();
});

test('files that can’t be read are given up', async () => {
  mockPhone.read.mockRejectedValue(new Error('No such file'));
  await startWith('corvane://dataUrl=corvaneShareKey?nonce=1#media');
  expect(mockPhone.read).toHaveBeenCalledTimes(1);
  expect(mockPhone.clear).toHaveBeenCalledTimes(1);
});
