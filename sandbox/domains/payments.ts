import { FundingErrorCode } from '#/contracts/payments/paymentErrorCodes';
import { BalanceWithdrawalRequestConfirmationErrorCode } from '#/contracts/balances/balanceErrorCodes';
import {
  BalancePaymentStatus,
  BulkBalancePaymentStatus,
} from '#/contracts/balances/balancePayments';
import { BalanceWithdrawalRequestStatus } from '#/contracts/balances/balanceWithdrawals';
import {
  BulkExternalPaymentStatus,
  ExternalPaymentStatus,
} from '#/contracts/payments/externalPayments';
import type { PendingPaymentsByAccount } from '#/contracts/records/payments';
import { mainApi } from '#/services/paths';
import type { Call } from '../http/Call';
import { checkBody } from '../http/check';
import { Refusal } from '../http/Reply';
import type { Confirmation } from '../state/payments';
import type { Records } from '../state/records';
import type { Writable } from '../state/Writable';
import { settleCardPayment } from './cardPayments';
import type { Apis } from './domains';

/** Everything that a person confirms or refuses on the phone within some minutes. */
export function payments({ '/platform': platform }: Apis) {
  const { balancePayments, externalPayments, balanceWithdrawals, threeDsChallenges } = mainApi;

  platform.on(balancePayments.pending, ({ records, person }) =>
    pendingOf(person.id, records.payments.balancePayments, records.payments.bulkBalancePayments),
  );
  platform.on(balancePayments.get, (call) =>
    shown(singleBalancePayment(call), BalancePaymentStatus.PendingConfirmation),
  );
  platform.on(balancePayments.approve, (call) => {
    const payment = singleBalancePayment(call);
    decide(payment, 'approved', () => spend(call.records, [payment]));
  });
  platform.on(balancePayments.reject, (call) => decide(singleBalancePayment(call), 'rejected'));
  platform.on(balancePayments.getBulk, (call) =>
    shown(bulkBalancePayment(call), BulkBalancePaymentStatus.PendingConfirmation),
  );
  platform.on(balancePayments.approveBulk, (call) => {
    const payment = bulkBalancePayment(call);
    decide(payment, 'approved', () => spend(call.records, payment.balancePayments));
  });
  platform.on(balancePayments.rejectBulk, (call) => decide(bulkBalancePayment(call), 'rejected'));

  platform.on(externalPayments.pending, ({ records, person }) =>
    pendingOf(person.id, records.payments.externalPayments, records.payments.bulkExternalPayments),
  );
  platform.on(externalPayments.get, (call) =>
    shown(singleExternalPayment(call), ExternalPaymentStatus.PendingApproval),
  );
  platform.on(externalPayments.approve, (call) => decide(singleExternalPayment(call), 'approved'));
  platform.on(externalPayments.reject, (call) => decide(singleExternalPayment(call), 'rejected'));
  platform.on(externalPayments.getBulk, (call) =>
    shown(bulkExternalPayment(call), BulkExternalPaymentStatus.PendingApproval),
  );
  platform.on(externalPayments.approveBulk, (call) =>
    decide(bulkExternalPayment(call), 'approved'),
  );
  platform.on(externalPayments.rejectBulk, (call) => decide(bulkExternalPayment(call), 'rejected'));

  platform.on(balanceWithdrawals.get, (call) =>
    shown(withdrawal(call), BalanceWithdrawalRequestStatus.PendingConfirmation),
  );
  platform.on(balanceWithdrawals.approve, (call) => {
    const request = withdrawal(call);
    decide(request, 'approved', () => spend(call.records, [request]));
  });
  platform.on(balanceWithdrawals.reject, (call) => decide(withdrawal(call), 'rejected'));

  platform.on(threeDsChallenges.pending, ({ account, person, records }) =>
    Object.values(records.payments.threeDsChallenges)
      .filter((challenge) => challenge.accountId === account.id && waitsFor(person.id, challenge))
      .map(({ status: _, approverId: __, ...challenge }) => challenge),
  );
  platform.on(threeDsChallenges.confirm, (call) => {
    const confirmed = challenge(call);
    decide(confirmed, 'approved', () => settleCardPayment(call.sandbox, confirmed));
  });
  platform.on(threeDsChallenges.decline, (call) => decide(challenge(call), 'rejected'));
}

const singleBalancePayment = (call: Call<unknown>) =>
  ownConfirmation(call, call.records.payments.balancePayments, 'paymentId');
const bulkBalancePayment = (call: Call<unknown>) =>
  ownConfirmation(call, call.records.payments.bulkBalancePayments, 'bulkPaymentId');
const singleExternalPayment = (call: Call<unknown>) =>
  ownConfirmation(call, call.records.payments.externalPayments, 'paymentId');
const bulkExternalPayment = (call: Call<unknown>) =>
  ownConfirmation(call, call.records.payments.bulkExternalPayments, 'bulkPaymentId');
const withdrawal = (call: Call<unknown>) =>
  ownConfirmation(call, call.records.payments.withdrawals, 'requestId');

function challenge(call: Call<{ authContext?: object }>) {
  checkBody(call.body, { authContext: 'object?' });
  return ownConfirmation(call, call.records.payments.threeDsChallenges, 'challengeId');
}

function ownConfirmation<T extends Confirmation>(
  call: Call<unknown>,
  confirmations: Record<string, T>,
  idName: string,
): T {
  const confirmation = confirmations[call.param(idName)];
  if (confirmation?.accountId !== call.account.id) {
    throw new Refusal(404, 'There is nothing like that to confirm');
  }
  if (confirmation.approverId !== call.person.id) {
    throw new Refusal(403, BalanceWithdrawalRequestConfirmationErrorCode.invalid_approver);
  }
  return confirmation;
}

/** Only the platform itself knows who was asked. */
function shown<T extends Confirmation, Pending extends string>(
  { status, approverId: _, ...record }: T,
  pending: Pending,
) {
  const isDecided = status === 'approved' || status === 'rejected';
  return { ...record, status: isDecided ? status : pending };
}

const isExpired = ({ expiresAt }: Confirmation) => Date.parse(expiresAt) <= Date.now();

const waitsFor = (personId: string, confirmation: Confirmation) =>
  confirmation.approverId === personId &&
  confirmation.status === 'pending' &&
  !isExpired(confirmation);

function decide(
  confirmation: Confirmation,
  decision: 'approved' | 'rejected',
  carryOut: () => void = () => undefined,
) {
  const { invalid_state, request_not_found_or_expired } =
    BalanceWithdrawalRequestConfirmationErrorCode;
  if (confirmation.status !== 'pending') throw new Refusal(400, invalid_state);
  if (isExpired(confirmation)) throw new Refusal(400, request_not_found_or_expired);
  carryOut();
  confirmation.status = decision;
}

/** Takes all the amounts from their balances, or none. */
function spend({ balances }: Records, payments: readonly { balanceId: string; amount: number }[]) {
  const left = new Map<string, number>();
  for (const { balanceId, amount } of payments) {
    const available = left.get(balanceId) ?? balances[balanceId]?.totalCalculatedFunds.available;
    if (available === undefined || available < amount) {
      throw new Refusal(400, FundingErrorCode.insufficient_balance_funds);
    }
    left.set(balanceId, Math.round((available - amount) * 100) / 100);
  }
  for (const [balanceId, available] of left) {
    Object.assign(balances[balanceId] ?? {}, {
      actualFunds: { available },
      totalCalculatedFunds: { available },
    });
  }
}

/** By account, what waits for the person's confirmation. */
function pendingOf(
  personId: string,
  single: Record<string, Confirmation & { id: string }>,
  bulk: Record<string, Confirmation & { id: string }>,
): PendingPaymentsByAccount {
  const pending: Writable<PendingPaymentsByAccount> = {};
  const add = (name: 'paymentIds' | 'bulkPaymentIds', payments: typeof single) => {
    for (const payment of Object.values(payments)) {
      if (!waitsFor(personId, payment)) continue;
      const { accountId, id } = payment;
      const others = pending[accountId] ?? { paymentIds: [], bulkPaymentIds: [] };
      pending[accountId] = { ...others, [name]: [...others[name], id] };
    }
  };
  add('paymentIds', single);
  add('bulkPaymentIds', bulk);
  return pending;
}
