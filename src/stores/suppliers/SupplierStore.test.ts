/** @jest-environment node */
import { startApp } from '../../../sandbox/startApp';

test('a search that fails says so, and leaves nothing of the one before', async () => {
  const { sandbox, stores } = await startApp('maya');
  const { supplierStore } = stores;
  await supplierStore.loadSuppliersList();
  expect(supplierStore.suppliers).not.toHaveLength(0);

  sandbox.faults.add({ path: '/platform/suppliers', status: 500, times: 1 });
  await supplierStore.loadSuppliersList('west');
  expect([supplierStore.suppliers, supplierStore.hasSearchFailed]).toEqual([undefined, true]);

  await supplierStore.loadSuppliersList('west');
  expect(supplierStore.suppliers).toMatchObject([{ name: 'Westline Rail' }]);
  expect(supplierStore.hasSearchFailed).toBe(false);
});
