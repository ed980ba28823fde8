import { expect, test } from './support/app';
import { challengePush, passCheck } from './support/confirmations';

test('an opened message closes what was open, and back leads to the tabs', async ({
  app,
  page,
}) => {
  await app.signIn('maya');
  await app.button('Maya Lindqvist').click();
  await expect(page.getByRole('heading', { name: 'Maya Lindqvist' })).toBeVisible();

  app.push({ type: 'ExpensesPaid', accountId: 'halden-uk', expenseIds: 'maya-stationery-1' });
  await expect(app.button('Expense details')).toBeVisible();
  await app.button('Back').click();
  await expect(app.tab('Expenses')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('heading', { name: 'Maya Lindqvist' })).toHaveCount(0);
});

test('a message that starts the app opens its screen after the sign-in, once', async ({
  app,
  page,
}) => {
  const details = page.getByRole('heading', { name: 'Reimbursement details' });
  app.push({ type: 'UserBankDetailsChanged' }, 'launch');
  await app.signIn('maya');
  await expect(details).toBeVisible();

  await page.getByRole('link', { name: 'App, back' }).click();
  await app.sessionStored();
  await page.reload();
  await expect(app.tab('Expenses')).toBeVisible();
  await expect(details).toHaveCount(0);
});

test('what arrives while the app is in front opens nothing, but for card payments', async ({
  app,
  page,
}) => {
  await app.signIn('maya');
  app.push({ type: 'UserBankDetailsChanged' }, 'foreground');
  app.push(challengePush(app, '3ds-ferry'), 'foreground');
  await passCheck(app);
  await expect(page.getByRole('heading', { name: 'Channel Ferries' })).toBeVisible();
  await app.button('Back').click();
  await expect(app.tab('Expenses')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Reimbursement details' })).toHaveCount(0);
});
