import { isDeepStrictEqual } from 'node:util';

import { Action } from '#/contracts/auditLogs/expenseRequestActions';
import { payByCard } from '../sandbox/domains/cardPayments';
import type { Sandbox } from '../sandbox/Sandbox';
import { expect } from './support/app';
import { withCamera } from './support/camera';
import { test, type Colleague } from './support/colleagues';
import { enterCode } from './support/keypad';
import { callerOf, endSession, misfortune } from './support/misfortune';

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
  await spendDay(await phones('emma', 'maya', 'ines'), sandbox);
});

/** Another one makes another day. */
const seed = Number(process.env.CORVANE_SEED ?? 1);

test('an unlucky day: slow and lost answers, a dead spot, and sessions that end', async ({
  phones,
  sandbox,
}) => {
  // Whoever gets nowhere gives up long before.
  test.setTimeout(15 * 60_000);
  const people = await phones('emma', 'maya', 'ines');
  const sessionEnds = new Set(['maya POST cards', 'emma POST approval-request']);
  const befall = misfortune(seed);
  let deadSpot: Promise<void> | undefined;
  sandbox.faults.chance = (call) => {
    const sent = [callerOf(call), call.method, call.path.split('/').at(-1)].join(' ');
    if (sessionEnds.delete(sent)) endSession(sandbox, call);
    if (sent === 'emma POST documents') deadSpot ??= people.emma.passDeadSpot();
    return befall(call);
  };
  await spendDay(people, sandbox);
  await deadSpot;
});

type People = Record<'emma' | 'maya' | 'ines', Colleague>;

/** At its end nothing is lost, nothing is there twice, and nobody else's records have changed. */
async function spendDay({ emma, maya, ines }: People, sandbox: Sandbox) {
  const before = structuredClone(sandbox.records);

  await emma.carryOut(askForCard);
  await maya.carryOut(issueCard);
  await emma.carryOut(activateCard);
  await emma.carryOut(pay);
  await emma.carryOut(handIn);
  await ines.carryOut(returnExpense);
  await emma.carryOut(correct);
  await ines.carryOut(approve);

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
}

async function askForCard(emma: Colleague) {
  const { page } = emma;
  const note = page.getByLabel('Note');
  const physical = page.getByRole('button', { name: 'Physical card.' });
  await emma.press(emma.tab('Cards'), emma.button('Request a card'));
  await emma.press(emma.button('Request a card'), physical);
  await emma.press(physical, note);
  await emma.type(note, 'For the van');
  await emma.press('Send request', page.getByText('Request sent!'));
  await emma.press('Done', emma.tab('Cards'));
}

async function issueCard(maya: Colleague) {
  const { page } = maya;
  await openRequest(maya, 'For the van', 'Issue');
  await maya.press('Issue', maya.button('Issue card'));
  const form = maya.button('Issue card');
  const doubt = page.getByText('Was the card issued?');
  const isIssued = () => maya.isGone(form);
  while (!(await isIssued())) {
    await maya.pressUntil('Issue card', async () => (await doubt.isVisible()) || isIssued());
    if (!(await doubt.isVisible())) continue;
    // She asks Emma.
    await maya.pressAway(cardOf(maya.sandbox) ? 'Already issued' : 'Issue card', doubt);
  }
  const unapproved = page.getByRole('heading', { name: 'You issued a physical card' });
  if (await unapproved.isVisible()) await maya.pressAway('Approve', unapproved);
}

async function activateCard(emma: Colleague) {
  const { page, sandbox } = emma;
  await emma.openNotification(
    'CardRequestApproved',
    page.getByRole('heading', { name: /^Approved/ }),
  );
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
  await emma.press('Confirm', emma.tab('Cards'));
  await emma.press(emma.tab('Expenses'), expenseRow(emma));
}

async function handIn(emma: Colleague) {
  const { page } = emma;
  const camera = emma.button('Take a photo');
  const receipt = page.getByText('1/1');
  const noReceipt = page.getByText('No document attached');
  await emma.press(expenseRow(emma), noteOf(emma).or(camera));
  await emma.see(receipt.or(camera).or(noReceipt));
  // It's there if her session ended after she had photographed it.
  if (!(await receipt.isVisible())) {
    await emma.press('Add a document', camera);
    await emma.press(camera, emma.button('Confirm'));
    await emma.press('Confirm', noteOf(emma));
  }
  await submit(emma, 'Diesel');
}

async function returnExpense(ines: Colleague) {
  const { page } = ines;
  const reason = page.getByPlaceholder('What is the reason for your decision?');
  await openRequest(ines, 'Diesel', 'Decline');
  const isReturned = () => ines.isGone(reason.or(page.getByText('Diesel')));
  do {
    await ines.type(reason, 'Which trip?', 'Decline');
  } while (!(await ines.pressOnce('Return', isReturned)));
  await ines.press('Back', page.getByRole('tab', { name: 'Pending' }));
}

async function correct(emma: Colleague) {
  const { page } = emma;
  await emma.openNotification('ExpenseRequestReturned', page.getByText('"Which trip?"'));
  await emma.press('Go to expense', noteOf(emma));
  await submit(emma, 'Diesel for the fair');
}

async function approve(ines: Colleague) {
  await openRequest(ines, 'Diesel for the fair', 'Approve');
  await ines.pressAway('Approve', ines.page.getByText('Diesel for the fair'));
}

/** It shows by itself, unless news of it got lost. */
async function openRequest(approver: Colleague, note: string, decision: string) {
  const { page } = approver;
  const request = page.getByRole('button', { name: new RegExp(note) });
  await approver.press(approver.tab('Inbox'), page.getByRole('tab', { name: 'Pending' }));
  await approver.find(request);
  await approver.press(request, approver.button(decision));
}

/** Fills in again what was taken back because it couldn't be saved. */
async function submit(emma: Colleague, note: string) {
  const isLeft = () => emma.isGone(noteOf(emma));
  do {
    await choose(emma, 'Category', ['Travel', 'Vehicles', 'Fuel']);
    await choose(emma, 'Cost centre', ['South West', 'Bristol', 'Bristol shop']);
    await emma.type(noteOf(emma), note);
  } while (!(await emma.pressOnce('Submit', isLeft)));
  await emma.see(emma.page.getByText('No expenses here.'));
}

async function choose(emma: Colleague, field: string, path: string[]) {
  const row = emma.page.getByRole('button', { name: new RegExp(`^${field}`) });
  const chosen = emma.page.getByRole('button', { name: new RegExp(`^${field}.*${path.at(-1)}`) });
  while (!(await chosen.isVisible())) {
    let step = row;
    for (const name of path) {
      await emma.press(step, emma.button(name));
      step = emma.button(name);
    }
    await emma.pressAway(step, step);
  }
}

const expenseRow = ({ page }: Colleague) => page.getByRole('button', { name: /^Harbour Garage/ });

const noteOf = ({ page }: Colleague) => page.getByRole('textbox', { name: 'Add expense note' });

const cardOf = ({ records }: Sandbox) =>
  Object.values(records.cards).find(({ userId }) => userId === 'emma');
