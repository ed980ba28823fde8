import { mainApi } from '#/services/paths';
import type { Choice } from '#/stores/confirmations/ConfirmationKind';
import type { TestApp } from '../startApp';
import type { PaymentRecords } from '../state/payments';

import { worked, type Trial } from './Trial';

const { balancePayments, externalPayments, balanceWithdrawals, threeDsChallenges } = mainApi;

/** The endpoints by decision, what brings the item to the screen, and what the user can do then. */
type Kind = [
  records: keyof PaymentRecords,
  id: string,
  endpoints: Record<Choice, Trial['endpoint']>,
  offer: (stores: TestApp['stores']) => (ids: { accountId: string; id: string }[]) => Promise<void>,
  decisions: (stores: TestApp['stores']) => Record<Choice, () => Promise<void>>,
];

const kinds: Kind[] = [
  [
    'balancePayments',
    'pay-catalogue',
    balancePayments,
    (it) => it.balancePaymentStore.single.offer,
    (it) => it.balancePaymentStore,
  ],
  [
    'bulkBalancePayments',
    'pay-suppliers',
    { approve: balancePayments.approveBulk, reject: balancePayments.rejectBulk },
    (it) => it.balancePaymentStore.bulk.offer,
    ({ balancePaymentStore: it }) => ({ approve: it.approveBulk, reject: it.rejectBulk }),
  ],
  [
    'externalPayments',
    'pay-rent',
    externalPayments,
    (it) => it.externalPaymentStore.single.offer,
    (it) => it.externalPaymentStore,
  ],
  [
    'bulkExternalPayments',
    'pay-premises',
    { approve: externalPayments.approveBulk, reject: externalPayments.rejectBulk },
    (it) => it.externalPaymentStore.bulk.offer,
    ({ externalPaymentStore: it }) => ({ approve: it.approveBulk, reject: it.rejectBulk }),
  ],
  [
    'withdrawals',
    'withdraw-reserve',
    balanceWithdrawals,
    (it) => it.balanceWithdrawalStore.confirmation.offer,
    (it) => it.balanceWithdrawalStore,
  ],
  [
    'threeDsChallenges',
    '3ds-ferry',
    { approve: threeDsChallenges.confirm, reject: threeDsChallenges.decline },
    (it) => it.threeDsChallengeStore.confirmation.offer,
    ({ threeDsChallengeStore: it }) => ({ approve: it.confirm, reject: it.decline }),
  ],
];

const results = { approve: 'approved', reject: 'rejected' } as const;

export const confirmationTrials = kinds.flatMap(([records, id, endpoints, offer, decisions]) =>
  (['approve', 'reject'] as const).map((choice): Trial => ({
    endpoint: endpoints[choice],
    as: 'maya',
    scenario: 'confirmations',
    open: async ({ stores }) => {
      await offer(stores)([{ accountId: 'halden-uk', id }]);
      return () => worked(decisions(stores)[choice]());
    },
    timesDone: ({ sandbox }) =>
      Number(sandbox.records.payments[records][id]?.status === results[choice]),
    // Once it no longer waits, it may as well have been decided elsewhere or have expired.
    isUntraceable: true,
  })),
);
