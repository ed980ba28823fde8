/** @jest-environment node */
import { runInAction } from 'mobx';

import { startApp, until, type TestApp } from '../../../sandbox/startApp';
import { minutesFromNow } from '../../../sandbox/state/dates';

const catalogue = { accountId: 'halden-uk', paymentId: 'pay-catalogue' };

/** Another payment like the one that is prepared. */
function addPayment({ sandbox }: TestApp, id: string, changes: { accountId?: string } = {}) {
  const payment = sandbox.records.payments.balancePayments['pay-catalogue'];
  if (!payment) throw new Error('No payment');
  const added = { ...payment, status: 'pending' as const, expiresAt: minutesFromNow(5), id };
  return (sandbox.records.payments.balancePayments[id] = { ...added, ...changes });
}

test('the answer goes to the payment on the screen, not to one that could not be loaded', async () => {
  const app = await startApp('maya');
  const { balancePaymentStore: store } = app.stores;
  const shown = addPayment(app, 'shown');
  const other = addPayment(app, 'other');
  await expect(store.approve()).rejects.toThrow('Store not initialized correctly');
  await store.handleBalancePaymentConfirmNotification({ ...catalogue, paymentId: 'shown' });

  const path = '/platform/balance-payments/other';
  app.sandbox.faults.add({ method: 'GET', path, status: 500, times: 1 });
  const notification = { ...catalogue, paymentId: 'other' };
  await expect(store.handleBalancePaymentConfirmNotification(notification)).rejects.toThrow();
  expect(store).toMatchObject({ paymentId: 'shown', paymentData: { id: 'shown' } });
  await store.approve();
  expect([shown.status, other.status]).toEqual(['approved', 'pending']);

  // What failed may be tried again.
  await store.handleBalancePaymentConfirmNotification(notification);
  expect(store.paymentId).toBe('other');
});

test('a payment that comes by several ways is loaded once', async () => {
  const app = await startApp('maya');
  const { balancePaymentStore: store } = app.stores;
  await Promise.all([
    store.handleBalancePaymentConfirmNotification(catalogue),
    store.handleBalancePaymentConfirmNotification({ ...catalogue }),
  ]);
  await store.handleBalancePaymentConfirmNotification({ ...catalogue });
  expect(app.calls('GET', '/balance-payments/pay-catalogue')).toHaveLength(1);
});

test('external payments name their account in a way of their own', async () => {
  const { externalPaymentStore: store } = (await startApp('maya')).stores;
  const ids = { accountId: 'halden-uk', externalPaymentId: 'pay-rent' };
  await expect(store.handleExternalPaymentConfirmNotification(ids)).rejects.toThrow(
    "External payment notification doesn't have all required properties",
  );
  expect(store.notificationData).toBeUndefined();
});

test('what waits in any account is found when the app is there, and forgotten with the user', async () => {
  const app = await startApp(undefined, 'confirmations');
  const { balancePaymentStore: store, expenseStore, systemStore, userStore } = app.stores;
  const german = addPayment(app, 'german', { accountId: 'halden-de' });
  await app.signIn('maya');
  runInAction(() => (systemStore.appState = 'active'));
  await until(() => store.paymentId === 'german');
  expect(expenseStore.canPayExpenses).toBe(true);
  // Of one account the bulk comes first, and nothing else with it.
  expect(store.bulkPaymentId).toBe('pay-suppliers');
  expect(app.calls('GET', '/balance-payments/pay-catalogue')).toHaveLength(0);
  await store.reject();
  expect(german.status).toBe('rejected');

  await userStore.signOut();
  expect(store.paymentData).toBeUndefined();
  expect(store.bulkPaymentData).toBeUndefined();
});
