/** @jest-environment node */
import { startApp } from '../startApp';
import type { Fault } from '../control/Faults';
import { pathOf, type Endpoint } from '#/services/endpoint';
import { verificationApi } from '#/services/mfa/paths';
import { cardsApi, mainApi } from '#/services/paths';

import { cardTrials } from './cards';
import { expenseTrials } from './expenses';
import { settingsTrials } from './settings';
import { inboxTrials } from './inbox';
import { confirmationTrials } from './confirmations';
import { signInTrials } from './signIn';
import type { Trial } from './Trial';

/**
 * Every call that changes something, each with the ways in which it can fail and with the
 * press that a user would make next. Whatever happens, it's done once, and nobody is told otherwise.
 */
const trials: Trial[] = [
  ...cardTrials,
  ...expenseTrials,
  ...settingsTrials,
  ...inboxTrials,
  ...confirmationTrials,
  ...signInTrials,
];

const mishaps: Record<string, Omit<Fault, 'method' | 'path'>> = {
  'done, but its answer lost': { status: 502, isCarriedOut: true },
  'not done': { status: 500 },
  "answered by a hotel's page": { status: 200, body: '<h1>Log in to our network</h1>' },
  refused: { status: 400, body: { message: 'Not now' } },
};

const nameOf = ({ endpoint: { method, path }, what }: Trial) =>
  [method, path, what && `(${what})`].filter(Boolean).join(' ');

/** Every parameter of a path stands for any segment. */
const anySegments = new Proxy({}, { get: () => '*' });

describe.each(Object.entries(mishaps))('%s', (_, mishap) => {
  test.each(trials.map((it) => [nameOf(it), it] as const))('%s', async (_name, trial) => {
    const app = await startApp(trial.as, trial.scenario);
    const press = await trial.open(app);
    expect(trial.timesDone(app)).toBe(0);
    const path = pathOf(trial.endpoint, anySegments);
    for (const prefix of ['/platform', '/api', '/v1']) {
      app.sandbox.faults.add({
        ...mishap,
        method: trial.endpoint.method,
        path: `${prefix}${path}`,
        times: 1,
      });
    }

    const isToldDone = await press();
    expect(trial.timesDone(app)).toBe(mishap.isCarriedOut ? 1 : 0);
    if (!mishap.isCarriedOut || trial.isUntraceable) expect(isToldDone).toBe(false);
    if (isToldDone) return;
    // What nobody can tell, the next press needn't find out either, but it must not do it again.
    const isToldNow = await press();
    if (!mishap.isCarriedOut || !trial.isUntraceable) expect(isToldNow).toBe(true);
    expect(trial.timesDone(app)).toBe(1);
  });
});

const { cards, expenses, inbox, linkedCards, liveFeed, perDiem, purchaseOrders, users } = mainApi;
const { mfa, pushFactors } = verificationApi;
/** They only ask, give out what may be given out twice, or have no caller. */
const harmless = [
  inbox.search,
  inbox.counts,
  expenses.search,
  expenses.counts,
  expenses.countsV2,
  perDiem.daysFromStops,
  cardsApi.securityCode.verify,
  cardsApi.pages.cardNumber,
  cardsApi.pages.pin,
  liveFeed.authorise,
  cards.provisionWallet,
  linkedCards.issue,
];
/** Steps of a sign-in, and a file without a trace: the tests of their stores try them. */
const triedElsewhere = [
  users.verifySignUp,
  users.exchangeCode,
  mfa.registerDevice,
  mfa.resolveChallenge,
  mfa.resendChallenge,
  pushFactors.create,
  pushFactors.delete,
  purchaseOrders.uploadReceiptNoteFile,
];

test('no call that changes something is left out', () => {
  const isKnown = new Set<string>(
    [...trials.map(({ endpoint }) => endpoint), ...harmless, ...triedElsewhere].map(
      ({ method, path }) => `${method} ${path}`,
    ),
  );
  const all = [mainApi, cardsApi, verificationApi].flatMap(endpointsOf);
  const untried = all.filter(({ method, path }) => !isKnown.has(`${method} ${path}`));
  expect(untried.filter(({ method }) => method !== 'GET')).toEqual([]);
});

function endpointsOf(api: object): Pick<Endpoint, 'method' | 'path'>[] {
  return 'path' in api
    ? [api as Endpoint]
    : Object.values(api).flatMap((part: object) => endpointsOf(part));
}
