import { isDeepStrictEqual } from 'node:util';

import { Action } from '#/contracts/auditLogs/expenseRequestActions';
import { payByCard } from '../sandbox/domains/cardPayments';
import type { Sandbox } from '../sandbox/Sandbox';
import { expect } from './support/app';
import { withCamera } from './support/camera';
import { test, type Colleague } from './support/colleagues';
import { enterCode } from './support/keypad';

test.use(withCamera);

test.beforeEach(({ sandbox }) => {
  sandbox.records.teams['uk-sales']?.employeeIds.push('emma');
});

test('a day at the company: from the request of a card to the approval of what it paid for', async ({
  phones,
  sandbox,
}) => {
  // Three phones on one machine.
  test.slow();
  const { emma, maya, ines } = await phones('emma', 'maya', 'ines');
  const before = structuredClone(sandbox.records);
  for (const it of [maya, ines]) await it.tab('Inbox').click();

  await askForCard(emma);
  await issueCard(maya);
  await activateCard(emma);
  await pay(emma);
  await handIn(emma);
  await returnExpense(ines);
  await correct(emma);
  await approve(ines);

  // Nothing is lost, nothing is there twice, and nobody else's records have changed.
  const { cards, cardRequests, expenses } = sandbox.records;
  const added = <T extends object>(now: Record<string, T>, then: Record<string, T>) =>
    Object.values(now).filter(
      (it) => !Object.values(then).some((old) => isDeepStrictEqual(it, old)),
    );
  expect(added(cardRequests, before.cardRequests)).toMatchObject([
    { userId: 'emma', status: 'approved', note: 'For the van' },
  ]);
  expect(added(cards, before.cards)).toMatchObject([
    { userId: 'emma', status: 'active', spentAmount: 64.5 },
  ]);
  const [expense, ...others] = added(expenses, before.expenses);
  expect(others).toEqual([]);
  expect(expense).toMatchObject({
    ownerId: 'emma',
    title: 'Harbour Garage',
    note: 'Diesel for the fair',
    categoryId: 'fuel',
    approval: { status: 'approved' },
  });
  expect(expense?.documents).toHaveLength(1);
  expect(expense?.approval.steps.map(({ action, actorId }) => [actorId, action])).toEqual([
    ['ines', Action.Approve],
    ['emma', Action.Create],
    ['ines', Action.Return],
    ['emma', Action.Create],
  ]);
});

async function askForCard(emma: Colleague) {
  const { page } = emma;
  const note = page.getByLabel('Note');
  const physical = page.getByRole('button', { name: 'Physical card.' });
  await emma.press(emma.tab('Cards'), emma.button('Request a card').first());
  await emma.press(emma.button('Request a card').first(), physical);
  await emma.press(physical, note);
  await note.fill('For the van');
  await emma.press('Send request', page.getByText('Request sent!'));
  await emma.press('Done', emma.tab('Cards'));
}

async function issueCard(maya: Colleague) {
  const { page } = maya;
  await maya.press(page.getByRole('button', { name: /For the van/ }), maya.button('Issue'));
  await maya.press('Issue', maya.button('Issue card'));
  await maya.press('Issue card', page.getByText('You issued a physical card'));
}

async function activateCard(emma: Colleague) {
  const { page, sandbox } = emma;
  await emma.tapNotification('CardRequestApproved');
  await expect(page.getByText('Approved', { exact: true })).toBeVisible();
  await emma.press('Done', emma.tab('Cards'));
  await emma.press(emma.tab('Cards'), emma.button('Activate card'));
  await emma.press('Activate card', page.getByText(/enter the last 4 digits/));
  const done = page.getByRole('button', { name: /^(Done|Ok, I understand)$/ });
  await expect(async () => {
    await enterCode(page, cardOf(sandbox)?.secret.number.slice(-4) ?? '');
    await expect(done).toBeVisible({ timeout: 4000 });
  }).toPass();
  await emma.press(done, emma.tab('Cards'));
}

async function pay(emma: Colleague) {
  const { page, sandbox } = emma;
  const cardId = cardOf(sandbox)?.id ?? '';
  payByCard(sandbox, { cardId, merchant: 'Harbour Garage', amount: 64.5 });
  await expect(page.getByRole('heading', { name: 'Harbour Garage' })).toBeVisible();
  await emma.press('Confirm', expenseRow(emma));
}

async function handIn(emma: Colleague) {
  const { page } = emma;
  await emma.press(expenseRow(emma), emma.button('Take a photo'));
  await emma.press('Take a photo', emma.button('Confirm'));
  await emma.press('Confirm', noteOf(emma));
  await choose(emma, 'Category', ['Travel', 'Vehicles', 'Fuel']);
  await choose(emma, 'Cost centre', ['South West', 'Bristol', 'Bristol shop']);
  await noteOf(emma).fill('Diesel');
  await emma.press('Submit', page.getByText('No expenses here.'));
}

async function returnExpense(ines: Colleague) {
  const { page } = ines;
  const reason = page.getByPlaceholder('What is the reason for your decision?');
  await ines.press(page.getByRole('button', { name: /Diesel/ }), ines.button('Decline'));
  await ines.press('Decline', reason);
  await reason.fill('Which trip?');
  await ines.press('Return', page.getByText('You returned the request to the employee.'));
  await ines.press('Back', page.getByRole('tab', { name: 'Pending' }));
}

async function correct(emma: Colleague) {
  const { page } = emma;
  await emma.tapNotification('ExpenseRequestReturned');
  await expect(page.getByText('"Which trip?"')).toBeVisible();
  await emma.press('Go to expense', noteOf(emma));
  await noteOf(emma).fill('Diesel for the fair');
  await emma.press('Submit', page.getByText('No expenses here.'));
}

async function approve(ines: Colleague) {
  const { page } = ines;
  const request = page.getByRole('button', { name: /Diesel for the fair/ });
  await ines.press(request, ines.button('Approve'));
  await ines.press('Approve', page.getByText('You approved £64.50'));
}

async function choose(emma: Colleague, field: string, path: string[]) {
  const row = emma.page.getByRole('button', { name: new RegExp(`^${field}`) });
  const steps = [row, ...path.map((name) => emma.button(name))];
  const chosen = emma.page.getByRole('button', { name: new RegExp(`^${field}.*${path.at(-1)}`) });
  for (const [index, step] of steps.entries()) await emma.press(step, steps[index + 1] ?? chosen);
}

const expenseRow = ({ page }: Colleague) => page.getByRole('button', { name: /^Harbour Garage/ });

const noteOf = ({ page }: Colleague) => page.getByRole('textbox', { name: 'Add expense note' });

const cardOf = ({ records }: Sandbox) =>
  Object.values(records.cards).find(({ userId }) => userId === 'emma');
