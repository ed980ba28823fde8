/** @jest-environment node */
import { startApp } from '../startApp';
import type { Fault } from '../control/Faults';
import { pathOf } from '#/services/endpoint';

import { cardTrials } from './cards';
import { expenseTrials } from './expenses';
import { settingsTrials } from './settings';
import { inboxTrials } from './inbox';
import { confirmationTrials } from './confirmations';
import { signInTrials } from './signIn';
import type { Trial } from './Trial';

/**
 * Every call that changes something, each with the three ways in which it can fail and with the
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
