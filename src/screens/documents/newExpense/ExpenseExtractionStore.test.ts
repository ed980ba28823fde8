/** @jest-environment node */
import { startApp } from '../../../../sandbox/startApp';
import i18n from '#/i18n/i18n';

import { ExpenseExtractionStore } from './ExpenseExtractionStore';

async function openForm() {
  const { sandbox, stores } = await startApp('maya');
  const { accountStore, expenseStore, navigationStore } = stores;
  const expense = expenseStore.opened.get('maya-lunch-1');
  const form = new ExpenseExtractionStore(
    expense,
    accountStore,
    expenseStore,
    navigationStore,
    i18n.t,
  );
  return { sandbox, expense, form };
}

test('what the platform reads from a receipt fills the fields until the user does', async () => {
  const { sandbox, expense, form } = await openForm();
  const read = async (totalAmount: number, currency: string) => {
    const { reconciliation } = sandbox.records.expenses['maya-lunch-1'] ?? {};
    Object.assign(reconciliation ?? {}, { totalAmount, currency });
    await expense.reload();
  };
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

test.each([36.755, -12.5])(
  'the platform’s %s passes untouched, but not edited',
  async (totalAmount) => {
    const { sandbox, expense, form } = await openForm();
    const saved = () => sandbox.records.expenses['maya-lunch-1']?.reconciliation;
    Object.assign(saved() ?? {}, { totalAmount });
    await expense.reload();
    form.onTextInputFocus();
    form.setCurrency('KWD');
    await form.onNext();
    expect(saved()).toMatchObject({ totalAmount, currency: 'KWD' });

    form.setAmount(`${totalAmount}5`);
    await form.onNext();
    expect(form.amountError).toBeDefined();
    expect(saved()).toMatchObject({ totalAmount });
  },
);

test('an amount that could not be saved is there in the expense, to be saved with it', async () => {
  const { sandbox, expense, form } = await openForm();
  await expense.reload();
  form.onTextInputFocus();
  form.setAmount('31,5');
  sandbox.faults.add({ method: 'PATCH', path: '/platform/expenses/*', status: 500, times: 1 });
  await form.onNext();
  expect(expense.shown?.reconciliation.totalAmount).toBe(31.5);
  await expense.save();
  const { reconciliation } = sandbox.records.expenses['maya-lunch-1'] ?? {};
  expect(reconciliation?.totalAmount).toBe(31.5);
});
