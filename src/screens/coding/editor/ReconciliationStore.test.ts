import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { ExpenseChanges, ExpenseRecord } from '#/contracts/records/expenses';

import { ReconciliationStore } from './ReconciliationStore';

const march = (day: number) => `2026-03-${String(day).padStart(2, '0')}T12:00:00.000Z`;

function openEditor(document: Partial<ExpenseRecord['document']>, totalAmount?: number) {
  const sent: ExpenseChanges[] = [];
  const shown = {
    title: 'Avon Cabs',
    paymentType: ExpensePaymentType.Bank,
    document,
    reconciliation: { currency: 'GBP', totalAmount },
  } as ExpenseRecord;
  const store = new ReconciliationStore(
    { openExpensePurchaseOrderList: jest.fn() },
    { shown, update: async (changes) => void sent.push(changes) },
    { getPurchaseOrderById: jest.fn() },
    { accountFeatures: {} },
  );
  store.resetData();
  return { store, sent };
}

test.each([
  ['follows the date', march(1), march(1), march(5)],
  ['stays when it was set apart', march(1), march(31), undefined],
  ['stays when only it was known', undefined, march(31), undefined],
  ['is the date when there was none', march(1), undefined, march(5)],
])('the service period %s', async (_rule, date, savedPeriod, servicePeriod) => {
  const { store, sent } = openEditor({ date, servicePeriod: savedPeriod });
  store.setDocumentDate(new Date(march(5)));
  expect(await store.saveChanges()).toBe(true);
  expect(sent).toEqual([
    {
      document: { date: march(5), ...(servicePeriod && { servicePeriod }) },
      reconciliation: { isFxOfficial: false },
    },
  ]);
});

test.each([
  ['12,50', 12.5],
  [' 12.5 ', 12.5],
  ['0', 0],
  ['-1,234.50', -1234.5],
  ['36.755', undefined],
  ['12,345.678', undefined],
  ['12 pounds', undefined],
  ['', undefined],
])('the amount "%s" is saved as %s', async (text, totalAmount) => {
  const { store, sent } = openEditor({}, 36.75);
  store.setAmount(text);
  expect(await store.saveChanges()).toBe(totalAmount !== undefined);
  expect(sent.map(({ reconciliation }) => reconciliation)).toEqual(
    totalAmount === undefined ? [] : [{ totalAmount }],
  );
  expect(store.amount).toBe(text);
});

test('an untouched amount with three decimals keeps nobody from saving the rest', async () => {
  const { store, sent } = openEditor({}, 36.755);
  store.setDocumentNumber('R-17');
  expect(await store.saveChanges()).toBe(true);
  expect(sent).toEqual([{ document: { number: 'R-17' }, reconciliation: {} }]);
});

test('a missing amount is nobody’s zero, and keeps nobody from saving the rest', async () => {
  const { store, sent } = openEditor({});
  store.setDocumentNumber('R-17');
  expect(await store.saveChanges()).toBe(true);
  expect(sent).toEqual([{ document: { number: 'R-17' }, reconciliation: {} }]);
});
