import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import type { ExpenseChanges, ExpenseRecord } from '#/contracts/records/expenses';

import type { EditedExpense } from './EditedExpense';
import { ReconciliationStore } from './ReconciliationStore';

const march = (day: number) => `2026-03-${String(day).padStart(2, '0')}T12:00:00.000Z`;

function openEditor(
  document: Partial<ExpenseRecord['document']>,
  paymentType: ExpensePaymentType,
  totalAmount?: number,
) {
  const sent: ExpenseChanges[] = [];
  const expense = {
    title: 'Avon Cabs',
    paymentType,
    document,
    reconciliation: { currency: 'GBP', totalAmount },
  } as ExpenseRecord;
  const screen = {
    expense,
    isDocumentDateVisible: true,
    updateExpense: async (changes: ExpenseChanges) => sent.push(changes),
  } as Partial<EditedExpense> as EditedExpense;
  const store = new ReconciliationStore(
    { openExpensePurchaseOrderList: jest.fn() },
    screen,
    { getPurchaseOrderById: jest.fn() },
    { accountFeatures: {} },
    jest.fn(),
  );
  store.resetData();
  return { store, sent };
}

test.each([
  ['follows the date', march(1), march(1), march(5)],
  ['stays when it was set apart', march(1), march(31), march(31)],
  ['stays when only it was known', undefined, march(31), march(31)],
  ['is the date when there was none', march(1), undefined, march(5)],
])('the service period %s', async (_rule, date, servicePeriod, expected) => {
  const { store, sent } = openEditor({ date, servicePeriod }, ExpensePaymentType.Card);
  store.setDocumentDate(new Date(march(5)));
  expect(await store.saveChanges()).toBe(true);
  expect(sent).toEqual([
    {
      supplier: { name: 'Avon Cabs' },
      document: { date: march(5), servicePeriod: expected },
      reconciliation: { isFxOfficial: false },
    },
  ]);
});

test.each([
  ['12,50', 12.5],
  [' 12.5 ', 12.5],
  ['0', 0],
  ['-1,234.50', -1234.5],
  ['12,345.678', undefined],
  ['12 pounds', undefined],
  ['', undefined],
])('the amount "%s" is saved as %s', async (text, totalAmount) => {
  const { store, sent } = openEditor({}, ExpensePaymentType.Bank);
  store.setAmount(text);
  expect(await store.saveChanges()).toBe(totalAmount !== undefined);
  expect(sent.map(({ reconciliation }) => reconciliation)).toEqual(
    totalAmount === undefined ? [] : [{ totalAmount }],
  );
  expect(store.amount).toBe(text);
});

test('a saved amount stays as it is, also one that would mean thousands if it was typed', async () => {
  const { store, sent } = openEditor({}, ExpensePaymentType.Bank, 12.345);
  expect(await store.saveChanges()).toBe(true);
  expect(sent.map(({ reconciliation }) => reconciliation)).toEqual([{}]);
});
