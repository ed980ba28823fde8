import { isCardManagedByCorvane, type GenericCard } from '#/contracts/cards/genericCard';
import { PaymentSourceType } from '#/contracts/payments/paymentSources';
import type { SubscriptionRecord } from '#/contracts/records/subscriptions';
import {
  SubscriptionFrequencyType,
  SubscriptionStatus,
} from '#/contracts/subscriptions/Subscriptions';
import { cardsAreTheSame } from '#/services/cards/cardMappers';

/** Returns the subscriptions that are still to be charged this month. */
export function getUpcomingPayments(subscriptions: readonly SubscriptionRecord[]) {
  const today = new Date();
  return subscriptions.filter(
    ({ nextDueDate }) =>
      nextDueDate.getMonth() === today.getMonth() && nextDueDate.getDate() >= today.getDate(),
  );
}

/** Returns this month's subscriptions: the upcoming ones first, then those already charged. */
export function getMonthlySubscriptions(subscriptions: readonly SubscriptionRecord[]) {
  const today = new Date();
  const charged = subscriptions.filter((subscription) => {
    const date = getPreviousDueDate(subscription);
    return date.getFullYear() === today.getFullYear() && date.getMonth() === today.getMonth();
  });
  return [...new Set([...getUpcomingPayments(subscriptions), ...charged])];
}

export function getUpcomingPaymentsAmount(subscriptions: readonly SubscriptionRecord[]): number {
  return totalSubscriptionsAmount(getUpcomingPayments(subscriptions));
}

export function getTotalMonthlySubscriptionsAmount(
  subscriptions: readonly SubscriptionRecord[],
): number {
  return totalSubscriptionsAmount(getMonthlySubscriptions(subscriptions));
}

export function getPaymentSourceTypeByCard(card: GenericCard): PaymentSourceType {
  return isCardManagedByCorvane(card) ? PaymentSourceType.Card : PaymentSourceType.LinkedCard;
}

/** Returns the active subscriptions that are paid with this card. */
export function getActiveSubscriptions(
  subscriptions: readonly SubscriptionRecord[],
  payer: GenericCard,
): SubscriptionRecord[] {
  const source = getPaymentSourceTypeByCard(payer);
  return subscriptions.filter(
    ({ card, paymentSourceType, status }) =>
      card &&
      paymentSourceType === source &&
      status === SubscriptionStatus.active &&
      cardsAreTheSame(card, payer),
  );
}

function getPreviousDueDate({
  nextDueDate,
  frequencyType,
  frequencyCount,
  dayNumber,
}: SubscriptionRecord): Date {
  const months = frequencyType === SubscriptionFrequencyType.monthly ? frequencyCount : 12;
  const year = nextDueDate.getFullYear();
  const month = nextDueDate.getMonth() - months;
  const lastDay = new Date(year, month + 1, 0).getDate();
  return new Date(year, month, Math.min(dayNumber, lastDay));
}

const totalSubscriptionsAmount = (subscriptions: readonly SubscriptionRecord[]) =>
  subscriptions.reduce((sum, { userAmount, amount }) => sum + (userAmount ?? amount).value, 0);
