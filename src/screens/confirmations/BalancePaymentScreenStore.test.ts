/** @jest-environment node */
import { startApp, until } from '../../../sandbox/startApp';
import i18n from '#/i18n/i18n';

import { BalancePaymentScreenStore } from './BalancePaymentScreenStore';

test('the next payment on the same screen shows what there is to pay it from', async () => {
  const { sandbox, stores } = await startApp('maya');
  const { securityStore, systemStore, navigationStore, balancePaymentStore, balanceStore } = stores;
  const { balancePayments } = sandbox.records.payments;
  const pounds = balancePayments['pay-catalogue'];
  if (!pounds) throw new Error('No payment');
  balancePayments.euros = { ...pounds, id: 'euros', currency: 'EUR', balanceId: 'uk-eur' };
  const show = (paymentId: string) =>
    balancePaymentStore.handleBalancePaymentConfirmNotification({
      accountId: 'halden-uk',
      paymentId,
    });

  await show('pay-catalogue');
  // The first answer comes after the second.
  sandbox.faults.add({ path: '/platform/balances', delayMs: 300, times: 1 });
  const store = new BalancePaymentScreenStore(
    securityStore,
    systemStore,
    navigationStore,
    balancePaymentStore,
    balanceStore,
    i18n.t,
  );
  await show('euros');
  expect(store.availableAccountFunds).toBeUndefined();
  await until(() => store.availableAccountFunds !== undefined);
  expect(store.availableAccountFunds).toMatch(/^€/);
  await until(
    () =>
      sandbox.requests.filter((it) => it.path === '/platform/balances' && it.status).length === 2,
  );
  await balanceStore.getBalances();
  expect(store.availableAccountFunds).toMatch(/^€/);
  store.dispose();
});
