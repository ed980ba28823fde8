/** @jest-environment node */
import { startApp } from '../../../sandbox/startApp';

test('a bank is looked up once, also when nobody knows it, and again after a failure', async () => {
  const app = await startApp('maya');
  const { ibanStore } = app.stores;
  const iban = 'DE89370400440532013000';
  app.sandbox.faults.add({ method: 'GET', path: '/platform/iban-info', status: 500, times: 1 });
  await expect(ibanStore.getBic(iban)).rejects.toThrow();
  expect(await ibanStore.getBic(iban)).toBe('COBADEFFXXX');
  expect(await ibanStore.getBic(iban, 'halden-de')).toBe('COBADEFFXXX');
  expect(await ibanStore.getBic('DE00')).toBeUndefined();
  expect(await ibanStore.getBic('DE00')).toBeUndefined();
  expect(app.calls('GET', '/iban-info')).toHaveLength(3);
});
