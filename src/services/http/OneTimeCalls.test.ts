/** @jest-environment node */
import { startApp, type TestApp } from '../../../sandbox/startApp';

interface Case {
  what: string;
  personId: string;
  /** Calls whose answer gets lost, and by which the app looks afterwards. */
  path: string;
  look: { method: string; path: string };
  /** Prepares what is sent, maybe several times. */
  prepare: (app: TestApp) => Promise<() => Promise<unknown>>;
  /** What the platform has afterwards. */
  result: (app: TestApp) => unknown;
  expected: unknown;
}

const cases: Case[] = [
  {
    what: 'payment',
    personId: 'maya',
    path: '/platform/balance-payments/pay-catalogue/approve',
    look: { method: 'GET', path: '/platform/pending-balance-payments' },
    prepare: async ({ sandbox, stores: { balancePaymentStore } }) => {
      Object.assign(sandbox.records.payments.balancePayments['pay-catalogue'] ?? {}, {
        status: 'pending',
      });
      const notification = { accountId: 'halden-uk', paymentId: 'pay-catalogue' };
      await balancePaymentStore.handleBalancePaymentConfirmNotification(notification);
      return balancePaymentStore.approve;
    },
    result: ({ sandbox }) => sandbox.records.payments.balancePayments['pay-catalogue']?.status,
    expected: 'approved',
  },
];

test.each(cases)(
  'a lost answer makes no second $what',
  async ({ personId, path, look, prepare, result, expected }) => {
    const app = await startApp(personId);
    const send = await prepare(app);
    app.sandbox.faults.add({ method: 'POST', path, status: 502, isCarriedOut: true, times: 1 });
    app.sandbox.faults.add({ ...look, status: 503 });
    // Nobody knows yet, so nothing is sent again before somebody does.
    await expect(send()).rejects.toThrow();
    app.sandbox.faults.clear();
    await send();
    expect(result(app)).toEqual(expected);
  },
);
