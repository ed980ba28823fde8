/** @jest-environment node */
import { startApp, type TestApp } from '../../../sandbox/startApp';
import { CardRequestType } from '#/contracts/cards/cardRequests';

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
    what: 'request of funds',
    personId: 'oliver',
    path: '/platform/card-requests',
    look: { method: 'GET', path: '/platform/card-requests' },
    prepare: async ({ stores }) => {
      const request = { accountId: 'halden-uk', cardId: 'oliver-trade-fairs', amount: 300 };
      const type = CardRequestType.Funds;
      return () =>
        stores.fundAtmRequestStore.triggerCardRequest({ ...request, type, note: 'Lamps' });
    },
    result: ({ sandbox }) =>
      Object.values(sandbox.records.cardRequests).filter(({ note }) => note === 'Lamps').length,
    expected: 1,
  },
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
