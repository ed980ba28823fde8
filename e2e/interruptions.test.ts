import { expect, test } from './support/app';
import { enterCode } from './support/keypad';

/** What a bad network, a change of mind or somebody else does to a session, or on the way to one. */

test('who goes back while the password is checked leaves the phone to the next', async ({
  app,
  sandbox,
}) => {
  sandbox.faults.add({ path: '/v1/users/*/auth-info', delayMs: 3000, times: 1 });
  await app.enterPassword('maya');
  await app.button('Back').click();
  await app.button('Back').click();
  await app.enterPassword('oliver');
  await expect(app.button('Oliver Grant')).toBeVisible();
  await app.settled();
  await expect(app.button('Oliver Grant')).toBeVisible();
});

test('a sign-in that takes for ever can be given up', async ({ app, sandbox }) => {
  sandbox.faults.add({ path: '/platform/user', delayMs: 15_000, times: 1 });
  await app.enterPassword('maya');
  await app.button('Log Out').click();
  await app.enterPassword('oliver');
  await expect(app.button('Oliver Grant')).toBeVisible();
});

test('a sign-out does not wait for ever, and what it leaves behind disturbs nobody', async ({
  app,
  page,
  sandbox,
}) => {
  await app.signIn('maya');
  sandbox.faults.add({ method: 'PUT', path: '/platform/devices', delayMs: 600_000 });
  sandbox.faults.add({ path: '/platform/expenses-search', delayMs: 8000, status: 401, times: 1 });
  await app.button('Refresh').click();
  sandbox.device.change({ openLink: 'corvane://signout/' });
  await expect(app.tab('Expenses')).toHaveCount(0);
  await app.button('Login with email').click();
  const email = page.getByPlaceholder('Work email address');
  await email.fill('oliver@halden.example');
  await expect.poll(() => app.calls('POST', '/platform/expenses-search')).toBe(2);
  await app.settled();
  await expect(email).toHaveValue('oliver@halden.example');
});

test('a user who cannot be loaded is told that the sign-in has failed', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.faults.add({ path: '/platform/user', status: 500, times: 1 });
  await app.enterPassword('maya');
  await expect(page.getByText('Unexpected error.')).toBeVisible();
  await app.enterPassword('maya');
  await expect(app.tab('Expenses')).toBeVisible();
});

test('a session that the platform ends while a code is typed leads to the sign-in', async ({
  app,
  page,
  sandbox,
}) => {
  const { maya } = sandbox.records.people;
  if (!maya) throw new Error('There is no Maya');
  maya.securityCode = undefined;
  await app.enterPassword('maya');
  await expect(page.getByText('please set a security code')).toBeVisible();
  await enterCode(page, '2580');
  maya.tokensValidFrom = Date.now();
  await enterCode(page, '2580');
  await expect(app.button('Login with email')).toBeVisible();
});
