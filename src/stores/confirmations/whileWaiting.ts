import { BalancePaymentStatus } from '#/contracts/balances/balancePayments';
import { ExternalPaymentStatus } from '#/contracts/payments/externalPayments';
import { serverTime } from '#/services/http/serverTime';

const waitingStates: string[] = [
  BalancePaymentStatus.PendingConfirmation,
  ExternalPaymentStatus.PendingApproval,
];

/** Returns the item only if it's still pending. The API also returns decided and expired ones. */
export async function whileWaiting<Item extends { status: string; expiresAt: string }>(
  record: Promise<Item>,
): Promise<Item | undefined> {
  const item = await record;
  const isWaiting =
    waitingStates.includes(item.status) && Date.parse(item.expiresAt) > serverTime();
  return isWaiting ? item : undefined;
}
