import { BalancePaymentStatus } from '#/contracts/balances/balancePayments';
import { ExternalPaymentStatus } from '#/contracts/payments/externalPayments';

const waitingStates: string[] = [
  BalancePaymentStatus.PendingConfirmation,
  ExternalPaymentStatus.PendingApproval,
];

/** The platform still knows what has been decided or has expired. */
export async function whileWaiting<Item extends { status: string; expiresAt: string }>(
  record: Promise<Item>,
): Promise<Item | undefined> {
  const item = await record;
  const isWaiting = waitingStates.includes(item.status) && Date.parse(item.expiresAt) > Date.now();
  return isWaiting ? item : undefined;
}
