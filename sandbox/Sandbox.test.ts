/** @jest-environment node */
import './nodeFetch';

import { createServer } from 'node:http';
import { mkdtemp, writeFile } from 'node:fs/promises';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import path from 'node:path';

import { accessTokenOf } from './accountServices';
import { proxiedPage, staticPage } from './http/page';
import { createSandbox, type Sandbox } from './Sandbox';

let sandbox: Sandbox;
beforeAll(async () => {
  const directory = await mkdtemp(path.join(tmpdir(), 'page-'));
  await writeFile(path.join(directory, 'index.html'), 'the app');
  await writeFile(path.join(directory, 'app.js'), 'its code');
  sandbox = await createSandbox({ page: staticPage(directory) });
});
afterAll(() => sandbox.close());
beforeEach(() => sandbox.reset());

const send = (method: string, urlPath: string, body?: unknown, headers = {}) =>
  fetch(`${sandbox.url}${urlPath}`, {
    method,
    headers: { 'Content-Type': 'application/json', ...headers },
    body: typeof body === 'string' ? body : JSON.stringify(body),
  });

/** Reads the stream until `count` events have come. */
async function readEvents(response: Response, count: number) {
  const reader = response.body?.getReader();
  let text = '';
  while (text.split('data: ').length <= count) {
    const chunk = await reader?.read();
    text += new TextDecoder().decode(chunk?.value);
  }
  await reader?.cancel();
  return [...text.matchAll(/(?:event: (.*)\n)?data: (.*)\n/g)].map(([, event, data]) => ({
    event,
    data: JSON.parse(data ?? ''),
  }));
}

test.each([
  ['POST', '/_control/reset', { scenario: 'nowhere' }],
  ['POST', '/_control/reset', '{broken'],
  ['POST', '/_control/reset', { scenrio: 'company' }],
  ['PATCH', '/_control/data', []],
  ['PATCH', '/_control/data', { people: null }],
  ['PATCH', '/_control/data', { peple: {} }],
  ['POST', '/_control/faults', { path: 7 }],
  ['POST', '/_control/faults', { path: 'platform/user' }],
  ['POST', '/_control/device', { appState: 'asleep' }],
  ['POST', '/_control/push', { data: {}, as: 'never' }],
  ['POST', '/_control/live-event', undefined],
  ['POST', '/platform/sign-up/verify', undefined],
  ['POST', '/platform/sign-up/verify', { userId: '__proto__', code: 'x' }],
  ['POST', '/platform/authentication-code/exchange', 'null'],
  ['POST', '/identity/', { ClientId: 3 }],
  ['GET', '/oauth2/authorize?redirect_uri=https://evil.example', undefined],
  ['GET', '//', undefined],
  ['POST', '/platform/live-feed-auth-accounts', undefined],
  ['GET', '/platform/purchase-orders?accountId=halden-uk&filterSegments=null', undefined],
  ['DELETE', '/platform/expenses?accountId=halden-uk', undefined],
])('%s %s refuses bad input (%j)', async (method, urlPath, body) => {
  const headers = { Authorization: `Bearer ${accessTokenOf(sandbox, 'maya')}` };
  const response = await send(method, urlPath, body, headers);
  expect(response.status).toBe(400);
  expect(await response.json()).toHaveProperty('message', expect.any(String));
});

test('data can be changed record by record, and reset', async () => {
  const changes = { people: { maya: { givenName: 'May', phoneNumber: null }, oliver: null } };
  const { people } = await (await send('PATCH', '/_control/data', changes)).json();
  expect(people.maya).toMatchObject({ givenName: 'May', familyName: 'Lindqvist' });
  expect(people.maya).not.toHaveProperty('phoneNumber');
  expect(people).not.toHaveProperty('oliver');
  await send('POST', '/_control/reset');
  expect(sandbox.records.people.oliver?.givenName).toBe('Oliver');
});

test('a fault befalls as many calls as asked for, and every call is noted', async () => {
  const fault = { method: 'GET', path: '/platform/accounts/*', status: 503, body: null, times: 1 };
  await send('POST', '/_control/faults', fault);
  await send('GET', '/platform/user-accounts?a=1&b=2&b=3');
  expect(await (await send('GET', '/platform/accounts/halden-uk')).json()).toBeNull();
  await send('GET', '/platform/accounts/halden-uk');
  const requests = await (await send('GET', '/_control/requests')).json();
  expect(requests.map(({ status }: { status: number }) => status)).toEqual([401, 503, 401]);
  expect(requests[0]).toMatchObject({
    path: '/platform/user-accounts',
    query: { a: '1', b: ['2', '3'] },
  });
});

test('a launch push goes to the next page load only', async () => {
  await send('POST', '/_control/push', { data: { type: 'NewExpense' }, as: 'launch' });
  const first = await send('GET', '/_control/device-events');
  expect(await readEvents(first, 1)).toMatchObject([
    { event: 'start', data: { push: { data: { type: 'NewExpense' } } } },
  ]);

  const second = await send('GET', '/_control/device-events');
  const events = readEvents(second, 2);
  await send('POST', '/_control/device', { online: false });
  expect(await events).toEqual([
    { event: 'start', data: { device: { pushToken: expect.any(String) } } },
    { event: 'device', data: { online: false } },
  ]);
});

test('a body is read as JSON, whatever type its sender names', async () => {
  const form = { 'Content-Type': 'application/x-www-form-urlencoded' };
  await send('PATCH', '/_control/data', { people: { maya: { givenName: 'May' } } }, form);
  expect(sandbox.records.people.maya?.givenName).toBe('May');
});

test('foreign pages have no control', async () => {
  const origin = { Origin: 'https://evil.example' };
  expect((await send('GET', '/_control/users', undefined, origin)).status).toBe(403);
});

test('the page answers what is no API, also behind a proxy', async () => {
  const read = async (url: string) => {
    const response = await fetch(url);
    return response.ok ? response.text() : response.status;
  };
  expect(await read(`${sandbox.url}/app.js`)).toBe('its code');
  expect(await read(`${sandbox.url}/expenses/7`)).toBe('the app');
  expect(await read(`${sandbox.url}/missing.js`)).toBe(404);
  expect(await read(`${sandbox.url}/%2e%2e%2fpackage.json`)).not.toContain('corvane');

  const front = await createSandbox({ page: proxiedPage(sandbox.url) });
  expect(await read(`${front.url}/app.js`)).toBe('its code');
  await front.close();
});

test('the bundler takes what a page of any address asks for as asked by its own', async () => {
  const bundler = createServer(({ headers }, response) => response.end(headers.origin));
  await new Promise<void>((resolve) => bundler.listen(0, '127.0.0.1', resolve));
  const address = `http://127.0.0.1:${(bundler.address() as AddressInfo).port}`;
  const front = await createSandbox({ page: proxiedPage(address) });
  const headers = { Origin: 'http://192.0.2.7:8080' };
  expect(await (await fetch(front.url, { headers })).text()).toBe(address);
  await front.close();
  bundler.close();
});

test("the bundler's websocket passes through", async () => {
  const bundler = createServer().on('upgrade', (_request, socket) => {
    socket.write('HTTP/1.1 101 Switching Protocols\r\nUpgrade: x\r\nConnection: Upgrade\r\n\r\n');
    socket.pipe(socket);
  });
  await new Promise<void>((resolve) => bundler.listen(0, '127.0.0.1', resolve));
  const { port } = bundler.address() as { port: number };
  const front = await createSandbox({ page: proxiedPage(`http://127.0.0.1:${port}`) });
  const { request } = await import('node:http');
  const echoed = await new Promise((resolve, reject) => {
    request(front.url, { headers: { Connection: 'Upgrade', Upgrade: 'x' } })
      .on('upgrade', (_response, socket) => {
        socket.once('data', (data) => {
          socket.destroy();
          resolve(data.toString());
        });
        socket.write('hello');
      })
      .on('error', reject)
      .end();
  });
  expect(echoed).toBe('hello');
  await front.close();
  bundler.close();
});
