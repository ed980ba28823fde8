/** @jest-environment node */
import { startApp } from '../../../../sandbox/startApp';
import i18n from '#/i18n/i18n';

import { ExpenseExtractionStore } from './ExpenseExtractionStore';

test('what the platform reads from a receipt fills the fields until the user does', async () => {
  const { sandbox, stores } = await startApp('maya');
  const { accountStore, expenseStore, navigationStore } = stores;
  const expense = expenseStore.opened.get('maya-lunch-1');
  const read = async (totalAmount: number, currency: string) => {
    const { reconciliation } = sandbox.records.expenses['maya-lunch-1'] ?? {};
    Object.assign(reconciliation ?? {}, { totalAmount, currency });
    await expense.reload();
  };
  const form = new ExpenseExtractionStore(
    expense,
    accountStore,
    expenseStore,
    navigationStore,
    i18n.t,
  );
  const fields = () => [form.totalAmount, form.currency];
  await read(12.5, 'EUR');
  expect(fields()).toEqual(['12.5', 'EUR']);
  form.setCurrency('USD');
  await read(13, 'GBP');
  expect(fields()).toEqual(['13', 'USD']);
  form.onTextInputFocus();
  await read(14, 'GBP');
  expect(fields()).toEqual(['13', 'USD']);
});
