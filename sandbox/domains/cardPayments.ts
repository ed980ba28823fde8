import { randomUUID } from 'node:crypto';

import { CardStatus } from '#/contracts/cards/cardStatus';
import { ExpensePaymentType } from '#/contracts/expenses/expenses';
import { ThreeDsChallengeAuthenticationType } from '#/contracts/threeDs/threeDsChallenges';
import { Type } from '#/stores/notifications/PushNotifications';
import { toNotification } from '#/stores/threeDsChallenges/toNotification';
import { Refusal } from '../http/Reply';
import type { Sandbox } from '../Sandbox';
import { minutesFromNow } from '../state/dates';
import { fxRate } from '../state/fxRates';
import { createExpense } from './expenses';
import { pushToPerson } from './pushMessages';

export interface CardPayment {
  cardId: string;
  merchant: string;
  amount: number;
}

type Challenge = Sandbox['records']['payments']['threeDsChallenges'][string];

/** Somebody pays in an online shop, in the card's currency: its holder is asked on the phone. */
export function payByCard(sandbox: Sandbox, { cardId, merchant, amount }: CardPayment): string {
  const card = sandbox.records.cards[cardId];
  if (card?.status !== CardStatus.Active) throw new Refusal(400, 'No active card has this id');
  const challenge: Challenge = {
    status: 'pending',
    accountId: card.accountId,
    approverId: card.userId,
    challengeId: randomUUID(),
    cardId,
    cardLastFour: card.secret.number.slice(-4),
    cardAcceptor: { name: merchant, country: 'GB' },
    transaction: { amount: amount.toFixed(2), currency: card.currency },
    providerCreatedAt: minutesFromNow(0),
    expiresAt: minutesFromNow(10),
    authenticationType: ThreeDsChallengeAuthenticationType.Payment,
  };
  sandbox.records.payments.threeDsChallenges[challenge.challengeId] = challenge;
  pushToPerson(sandbox, card.userId, toNotification(challenge));
  return challenge.challengeId;
}

/** The confirmed payment goes through, and its expense waits for the holder. A mere check ends here. */
export function settleCardPayment(sandbox: Sandbox, { cardId, ...challenge }: Challenge) {
  const card = sandbox.records.cards[cardId];
  const { amount, currency } = challenge.transaction;
  if (!card || !amount) return;
  const totalAmount = Number(amount);
  const spent = totalAmount * (fxRate(currency, card.currency) ?? 1);
  card.spentAmount = Math.round((card.spentAmount + spent) * 100) / 100;
  card.lastTransactionDate = new Date().toISOString();
  const { id, accountId, ownerId } = createExpense(sandbox, {
    accountId: card.accountId,
    ownerId: card.userId,
    title: challenge.cardAcceptor.name,
    paymentType: ExpensePaymentType.Card,
    reconciliation: { totalAmount, currency, customFields2: {} },
  });
  pushToPerson(sandbox, ownerId, { type: Type.Expense_Pending, accountId, expenseId: id });
}
