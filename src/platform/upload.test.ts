import type * as Upload from './upload';

const sendRequest = jest.fn((...details) => details[8](1));
const network = { addListener: jest.fn(), abortRequest: jest.fn(), sendRequest };

jest.doMock('react-native/Libraries/Network/RCTNetworking', () => ({
  __esModule: true,
  default: network,
}));

// jest.setup.js mocks this module for the other tests, so load the real one.
const { uploadFiles } = jest.requireActual<typeof Upload>('./upload');
const { default: XMLHttpRequest } = jest.requireActual(
  'react-native/Libraries/Network/XMLHttpRequest',
);

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  Object.assign(globalThis, { XMLHttpRequest });
});

afterEach(() => jest.useRealTimers());

/** Emits a native networking event for the first request. */
function report(event: string, ...details: unknown[]) {
  for (const [name, listener] of network.addListener.mock.calls) {
    if (name === event) listener([1, ...details]);
  }
}

const upload = () => uploadFiles({ url: 'https://api.example', headers: {}, files: [] });

test('a large file takes its time, and ends once nothing moves any more', async () => {
  const ended = jest.fn();
  const outcome = upload().catch(ended);
  for (let sent = 1; sent < 5; sent += 1) {
    await jest.advanceTimersByTimeAsync(50_000);
    report('didSendNetworkData', sent, 5);
  }
  await jest.advanceTimersByTimeAsync(50_000);
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(10_000);
  await outcome;
  expect(ended).toHaveBeenCalledWith(new Error('Network Error'));
  expect(network.abortRequest).toHaveBeenCalled();
});

test('an upload that an iPhone gives up has failed', async () => {
  const outcome = upload();
  report('didCompleteNetworkResponse', 'The request timed out.', true);
  await expect(outcome).rejects.toThrow('Network Error');
});
