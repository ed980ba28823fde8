/** @jest-environment node */
import './nodeFetch';

import { accessTokenOf } from './accountServices';
import { createSandbox } from './Sandbox';
import { openEventStream } from '#/platform/eventStream';

jest.mock('expo/fetch', () => ({ fetch: (...call: Parameters<typeof fetch>) => fetch(...call) }));

test("the phone's stream brings what happens once somebody has authorised it", async () => {
  const sandbox = await createSandbox();
  const send = (title: string) =>
    sandbox.liveFeed.send('expense-persisted', { accountId: 'halden-uk', title });
  const address = `${sandbox.url}/platform/live-feed-accounts?accountIds[]=halden-uk`;

  const authorise = (data: object) =>
    fetch(`${sandbox.url}/platform/live-feed-auth-accounts`, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/json',
        Authorization: `Bearer ${accessTokenOf(sandbox, 'maya')}`,
      },
      body: JSON.stringify(data),
    });
  const title = await new Promise((resolve) => {
    const stream = openEventStream(address, (message) => {
      const { name, data } = JSON.parse(message);
      if (name === 'auth-accounts') {
        send('Café €5');
        void authorise(data);
      }
      if (name !== 'expense-persisted') return;
      stream.close();
      resolve(data.title);
    });
  });
  expect(title).toBe('Café €5');
  await sandbox.close();
});
