/** @jest-environment node */
import { startApp } from '../../../sandbox/startApp';

test('funds are those of the account that is asked for, and nobody’s without one', async () => {
  const app = await startApp();
  const { balanceStore, openBankingStore } = app.stores;
  expect(await balanceStore.getBalances()).toEqual([]);
  expect(await openBankingStore.getBankAccount('GBP')).toBeUndefined();
  expect(app.calls('GET', '/balances')).toEqual([]);

  await app.signIn('maya');
  expect(await balanceStore.getBalance('uk-eur')).toMatchObject({ currency: 'EUR' });
  expect(await balanceStore.getBalance('de-eur')).toBeUndefined();
  expect(await balanceStore.getBalance('de-eur', 'halden-de')).toMatchObject({ currency: 'EUR' });
  expect(await openBankingStore.getBankAccount('GBP')).toMatchObject({ id: 'uk-bank-gbp' });
  expect(await openBankingStore.getBankAccount('EUR')).toBeUndefined();
});
