import { expect, test, type App } from './support/app';
import { expectUsableControls } from './support/controls';

async function openSettings(app: App, name = 'Maya Lindqvist') {
  await app.button(name).click();
  await expect(app.page.getByRole('heading', { name })).toBeVisible();
}

test('the settings follow the account, and lead to what the user wants to know', async ({
  app,
  page,
  sandbox,
}) => {
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await app.signIn('maya');
  await openSettings(app);
  await expect(page.getByText('Bristol BS1 4RX, UK')).toBeVisible();
  await expectUsableControls(page);
  await app.button('Switch account').click();
  await page.getByRole('radio', { name: 'Halden Outdoor GmbH' }).click();
  await expect(page.getByText('Hamburg 22767, Germany')).toBeVisible();

  await app.button('Receipts Mailbox').click();
  await page.getByRole('tab', { name: 'Unpaid invoices' }).click();
  await expectUsableControls(page);
  const address = page.getByRole('button', { name: /@/ });
  await address.click();
  const copied = page.evaluate(() => navigator.clipboard.readText());
  expect(await copied).toBe(
    await address.textContent().then((text) => text?.replace(/[^\w@.-]/g, '')),
  );
  await page.goBack();

  await app.button('Refer a friend').click();
  await expect(page.frameLocator('iframe').getByRole('heading')).toHaveText('Refer a friend');
  const visit = sandbox.requests.find(({ path }) => path === '/website/referral-program');
  expect(visit?.query).toEqual({
    first_name: 'Maya',
    last_name: 'Lindqvist',
    email: 'maya@halden.example',
    utm_medium: 'app',
    lang: 'en',
    title: 'referral-admin-campaign100',
  });
});

test('without a network only what the phone itself decides can be changed', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.device.change({ biometry: 'TouchID' });
  await app.signIn('maya');
  await openSettings(app);
  const biometrics = page.getByRole('switch', { name: 'Use fingerprint' });
  await expect(biometrics).not.toBeChecked();
  sandbox.device.change({ online: false });
  await expect(app.button('Refer a friend')).toBeDisabled();
  await biometrics.click();
  await expect(biometrics).toBeChecked();
});

test('who signs out leaves nothing to the next user of the phone', async ({
  app,
  page,
  sandbox,
}) => {
  Object.assign(sandbox.records.vacations['halden-uk'] ?? {}, {
    maya: {
      id: 'maya-now',
      startDate: new Date(Date.now() - 864e5).toISOString(),
      endDate: new Date(Date.now() + 864e5).toISOString(),
      substituteIds: ['ines'],
    },
  });
  await app.signIn('maya');
  await expect(page.getByText('Out-of-Office')).toBeVisible();
  await page.getByRole('button', { name: /Maya Lindqvist/ }).click();
  await app.button('Reimbursement details').click();
  await expect(page.getByText('38290008')).toBeVisible();
  await page.goBack();
  await app.button('Log Out').click();

  await app.enterPassword('oliver');
  await openSettings(app, 'Oliver Grant');
  await expect(app.button('Switch account')).toHaveCount(0);
  await app.button('Reimbursement details').click();
  await expect(page.getByText('No account')).toBeVisible();
  await page.goBack();
  await app.button('Out of Office').click();
  await expect(page.getByRole('switch')).not.toBeChecked();
});

test('another language is there at once, on every screen and at the next sign-in', async ({
  app,
  page,
  sandbox,
}) => {
  await app.signIn('maya');
  await openSettings(app);
  await app.button('Language').click();
  sandbox.faults.add({ method: 'PATCH', path: '/platform/users/*', status: 500, times: 1 });
  await app.button('Deutsch').click();
  await app.settled();
  await expect(page.getByRole('heading', { name: 'Language' })).toBeVisible();

  await app.button('Deutsch').click();
  await expect(page.getByRole('heading', { name: 'Sprache' })).toBeVisible();
  await page.goBack();
  await expect(app.button('Sprache')).toBeVisible();
  await app.sessionStored();
  await page.reload();
  await openSettings(app);
  await expect(app.button('Sprache')).toBeVisible();
});
