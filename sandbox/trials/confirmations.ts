import { mainApi } from '#/services/paths';
import type { Choice } from '#/stores/confirmations/ConfirmationKind';
import type { TestApp } from '../startApp';
import type { PaymentRecords } from '../state/payments';

import { worked, type Trial } from './Trial';

const { balancePayments, externalPayments, balanceWithdrawals, threeDsChallenges } = mainApi;

/** The endpoints by decision, and what brings the item to the screen. */
type Kind = [
  records: keyof PaymentRecords,
  id: string,
  endpoints: Record<Choice, Trial['endpoint']>,
  confirmation: (stores: TestApp['stores']) => {
    offer: (ids: { accountId: string; id: string }[]) => Promise<void>;
  } & Record<Choice, () => Promise<void>>,
];

const kinds: Kind[] = [
  ['balancePayments', 'pay-catalogue', balancePayments, (it) => it.balancePaymentStore.single],
  [
    'bulkBalancePayments',
    'pay-suppliers',
    { approve: balancePayments.approveBulk, reject: balancePayments.rejectBulk },
    (it) => it.balancePaymentStore.bulk,
  ],
  ['externalPayments', 'pay-rent', externalPayments, (it) => it.externalPaymentStore.single],
  [
    'bulkExternalPayments',
    'pay-premises',
    { approve: externalPayments.approveBulk, reject: externalPayments.rejectBulk },
    (it) => it.externalPaymentStore.bulk,
  ],
  [
    'withdrawals',
    'withdraw-reserve',
    balanceWithdrawals,
    (it) => it.balanceWithdrawalStore.confirmation,
  ],
  [
    'threeDsChallenges',
    '3ds-ferry',
    { approve: threeDsChallenges.confirm, reject: threeDsChallenges.decline },
    (it) => it.threeDsChallengeStore.confirmation,
  ],
];

const results = { approve: 'approved', reject: 'rejected' } as const;

export const confirmationTrials = kinds.flatMap(([records, id, endpoints, confirmationOf]) =>
  (['approve', 'reject'] as const).map((choice): Trial => ({
    endpoint: endpoints[choice],
    as: 'maya',
    scenario: 'confirmations',
    open: async ({ stores }) => {
      const confirmation = confirmationOf(stores);
      await confirmation.offer([{ accountId: 'halden-uk', id }]);
      return () => worked(confirmation[choice]());
    },
    timesDone: ({ sandbox }) =>
      Number(sandbox.records.payments[records][id]?.status === results[choice]),
    // Once it no longer waits, it may as well have been decided elsewhere or have expired.
    isUntraceable: true,
  })),
);
