/** @jest-environment node */
import { startApp, until, type TestApp } from '../../../sandbox/startApp';
import { ExpensePaymentType, ExpenseStatus } from '#/contracts/expenses/expenses';
import type { CustomFieldEntry, ExpenseChanges } from '#/contracts/records/expenses';
import { ExpenseApprovalRequestStatus } from '#/contracts/requests/expenseApprovals';
import type { OpenExpense } from '#/stores/expenses/OpenExpense';

const ID = 'maya-lunch-1';
const UPDATE = { method: 'PATCH', path: `/platform/expenses/${ID}` };
const guests = { id: 'guests', label: 'Guests' };
/** The server tells the selected value by its `childId` of null. */
const region = { label: 'South', parentId: null, externalId: null, owner: null, childId: null };
const coded: CustomFieldEntry = { label: 'Region', selectedValues: { south: region } };

let app: TestApp;
let expense: OpenExpense;

beforeEach(async () => {
  app = await startApp('maya');
  expense = app.stores.expenseStore.opened.get(ID);
  await Promise.all([expense.reload(), until(() => !app.stores.expenseStore.configs.areMissing)]);
});

const updates = () => app.calls('PATCH', `/expenses/${ID}`).length;

/** Returns the expense as stored on the server. */
function saved() {
  const record = app.sandbox.records.expenses[ID];
  if (!record) throw new Error('The expense is not there');
  return record;
}

/** Simulates an accountant editing the expense while it's open on the phone. */
function correct() {
  const { reconciliation } = saved();
  const customFields2 = { ...reconciliation.customFields2, code: coded };
  saved().reconciliation = { ...reconciliation, totalAmount: 999, customFields2 };
}

test.each<[what: string, act: () => unknown, result: object]>([
  ['looks at it', () => undefined, {}],
  ['writes a note', () => expense.type({ note: 'With Ana' }), { note: 'With Ana' }],
  [
    'writes into a custom field',
    () => expense.typeCustomField(guests, 'Ana'),
    { reconciliation: { customFields2: { guests: { value: 'Ana' } } } },
  ],
  ['picks a category', () => expense.update({ categoryId: 'travel' }), { categoryId: 'travel' }],
  [
    'picks a value',
    () => expense.update({ reconciliation: { customFields2: { guests: { label: 'Ana' } } } }),
    { reconciliation: { customFields2: { guests: { label: 'Ana' } } } },
  ],
  [
    'saves all that they saw, with one change',
    () => expense.update({ ...expense.shown, perDiem: undefined, note: 'With Ana' }),
    { note: 'With Ana' },
  ],
])('the correction of a colleague stays when the owner %s', async (_, act, result) => {
  correct();
  await act();
  await expense.save();
  expect(saved()).toMatchObject(result);
  expect(saved().reconciliation).toMatchObject({
    totalAmount: 999,
    customFields2: { code: coded },
  });
});

test('a response that has null for a field empties it', async () => {
  saved().subscription = { id: 'hosting', description: 'Hosting' };
  await expense.reload();
  expect(expense.shown?.subscription).toBeDefined();
  app.sandbox.faults.add({ ...UPDATE, status: 200, body: { subscription: null } });
  await expense.update({ note: 'With Ana' });
  expect(expense.shown?.subscription).toBeUndefined();
});

test('nothing is sent of what was typed and taken back', async () => {
  const { note = '' } = saved();
  expense.type({ note: `${note}!` });
  expense.typeCustomField({ id: 'route', label: 'Route' }, 'A');
  saved().note = 'By a colleague';
  await expense.reload();
  expense.type({ note });
  expense.typeCustomField({ id: 'route', label: 'Route' }, '');
  await expense.save();
  expect(updates()).toBe(0);
});

test('a slow answer brings back nothing that a colleague has changed since', async () => {
  const body = { ...expense.shown, note: 'With Ana' };
  app.sandbox.faults.add({ ...UPDATE, status: 200, body, isCarriedOut: true, delayMs: 60 });
  const saving = expense.update({ note: 'With Ana' });
  await until(() => updates() > 0);
  correct();
  await expense.reload();
  await saving;
  expect(expense.shown).toMatchObject({ note: 'With Ana', reconciliation: { totalAmount: 999 } });
});

describe('a note that could not be saved', () => {
  beforeEach(async () => {
    app.sandbox.faults.add({ ...UPDATE, status: 500, times: 1 });
    expense.type({ note: 'Late' });
    await expect(expense.save()).rejects.toThrow();
  });

  test('stays for another attempt', async () => {
    await expense.reload();
    expect(expense.shown?.note).toBe('Late');
    await expense.save();
    expect(saved().note).toBe('Late');
  });

  test.each<[what: string, happen: () => unknown]>([
    ['a colleague has written a newer one', () => (saved().note = 'Newer')],
    [
      'the expense is approved',
      () => (saved().approval.status = ExpenseApprovalRequestStatus.Approved),
    ],
  ])('is gone once %s', async (_, happen) => {
    happen();
    const { note } = saved();
    await expense.reload();
    expect(expense.shown?.note).toBe(note);
    await expense.save();
    expect(updates()).toBe(1);
  });
});

test('a correction replaces an amount that could not be saved', async () => {
  saved().paymentType = ExpensePaymentType.Cash;
  const { totalAmount } = saved().reconciliation;
  app.sandbox.faults.add({ ...UPDATE, status: 500, times: 1 });
  expense.type({ reconciliation: { totalAmount: 367.5, currency: 'EUR' } });
  await expect(expense.save()).rejects.toThrow();
  // The user goes back to the amount that the server has had all along.
  await expense.update({ reconciliation: { totalAmount } });
  await expense.save();
  expect(saved().reconciliation).toMatchObject({ totalAmount, currency: 'EUR' });
});

test('an amount that is refused once the expense is submitted does not stay in view', async () => {
  const { approval, reconciliation } = saved();
  approval.status = ExpenseApprovalRequestStatus.Pending;
  await expense.reload();
  app.sandbox.faults.add({ ...UPDATE, status: 400, times: 1 });
  expense.type({ reconciliation: { totalAmount: 12 } });
  await expect(expense.save()).rejects.toThrow();
  expect(expense.shown?.reconciliation.totalAmount).toBe(reconciliation.totalAmount);
});

describe('a half-typed note', () => {
  const { Approved, Draft, Pending } = ExpenseApprovalRequestStatus;

  async function moveTo(status: ExpenseApprovalRequestStatus) {
    saved().approval.status = status;
    await expense.reload();
  }

  test('stays when an expense that needs no submission is approved', async () => {
    saved().paymentType = ExpensePaymentType.Cash;
    await expense.reload();
    expense.type({ note: 'Half a th' });
    await moveTo(Approved);
    await expense.save();
    expect(saved().note).toBe('Half a th');
  });

  test('is gone for good once the expense has been submitted', async () => {
    expense.type({ note: 'Half a th' });
    await moveTo(Pending);
    saved().note = 'Which shop?';
    await moveTo(Draft);
    await expense.save();
    expect([expense.shown?.note, updates()]).toEqual(['Which shop?', 0]);
  });
});

test('a pick fails when the custom fields of colleagues cannot be read first', async () => {
  correct();
  app.sandbox.faults.add({ ...UPDATE, method: 'GET', status: 500, times: 1 });
  const pick = { reconciliation: { customFields2: { guests: { label: 'Ana' } } } };
  await expect(expense.update(pick)).rejects.toThrow();
  expect(updates()).toBe(0);
});

describe.each([
  ['saved, when only its response is lost', true],
  ['failed, when the platform did not take it', false],
])('is called %s:', (_, isCarriedOut) => {
  const outcomeOf = (opened: OpenExpense, changes: ExpenseChanges) => {
    const path = `/platform/expenses/${opened.id}`;
    app.sandbox.faults.add({ ...UPDATE, path, status: 504, isCarriedOut });
    return opened.update(changes).then(
      () => true,
      () => false,
    );
  };

  test('a new document date', async () => {
    const document = { date: '2026-03-05T12:00:00.000Z' };
    const changes = { document, reconciliation: { isFxOfficial: false } };
    expect(await outcomeOf(expense, changes)).toBe(isCarriedOut);
  });

  test('a per diem with other deductions', async () => {
    const { expenses, perDiemPolicies } = app.sandbox.records;
    const record = Object.values(expenses).find((it) => it.ownerId === 'maya' && it.perDiem);
    if (!record?.perDiem) throw new Error('Maya has no trip');
    record.status = ExpenseStatus.Draft;
    const trip = app.stores.expenseStore.opened.get(record.id);
    await trip.reload();
    const selectedRules = Object.values(perDiemPolicies).flatMap(({ accountId, rules }) =>
      accountId === record.accountId ? rules : [],
    );
    const stops = record.perDiem.stops.map((stop) => ({ ...stop, date: new Date(stop.date) }));
    const days = record.perDiem.days.map(({ date, timezone, city, countryCode }) => {
      return { date: new Date(date), timezone, city, countryCode, selectedRules };
    });
    expect(await outcomeOf(trip, { perDiem: { stops, days } })).toBe(isCarriedOut);
  });
});

test('an expense that is deleted elsewhere leaves the list with the next attempt to save it', async () => {
  const { expenseStore } = app.stores;
  await expenseStore.loadExpenses();
  const isListed = () => expenseStore.expenses?.some(({ id }) => id === ID);
  expect(isListed()).toBe(true);
  saved().status = ExpenseStatus.Deleted;
  expense.type({ note: 'Late' });
  await expect(expense.save()).rejects.toThrow();
  expect([isListed(), expense.shown]).toEqual([false, undefined]);
});
