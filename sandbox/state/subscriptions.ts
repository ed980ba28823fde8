/*
 * Builds the recurring payments of two people in the British account, with due dates that follow
 * the current day. subscription fills in the defaults and has nextDueDate work out the next charge
 * from the day, the optional month and the interval. The date is computed once, when the records
 * are made, and doesn't move on while they are in use.
 */
import { PaymentSourceType } from '#/contracts/payments/paymentSources';
import type { SubscriptionWireRecord } from '#/contracts/records/subscriptions';
import {
  SubscriptionFrequencyType,
  SubscriptionStatus,
} from '#/contracts/subscriptions/Subscriptions';
import { byId } from './byId';
import { daysAgo } from './dates';

/**
 * Card and owner are kept as ids instead of the embedded objects of the wire record.
 */
export interface Subscription extends Omit<SubscriptionWireRecord, 'card' | 'owner' | 'logo'> {
  accountId: string;
  userId: string;
  /** A card of the platform or a linked one, as the payment source says. */
  cardId?: string;
}

function subscription(
  details: Pick<Subscription, 'id' | 'supplierName' | 'description' | 'dayNumber' | 'amount'> &
    Partial<Subscription>,
): Subscription {
  // Taken out before the object is built, because nextDueDate needs the interval as well.
  const { frequencyType = SubscriptionFrequencyType.monthly, frequencyCount = 1 } = details;
  // Without amounts of their own, the base and user amounts repeat the charge: 84 GBP gives a
  // baseAmount of 84. A charge in another currency must override both, as the mailing does: 129
  // EUR, but 110.6 GBP for the user and the base.
  return {
    accountId: 'halden-uk',
    userId: 'maya',
    paymentSourceType: PaymentSourceType.Card,
    status: SubscriptionStatus.active,
    frequencyType,
    frequencyCount,
    baseAmount: details.amount.value,
    userAmount: details.amount,
    createdAt: daysAgo(300),
    nextDueDate: nextDueDate(details.dayNumber, details.baseMonthNumber, frequencyCount),
    expenses: [],
    ...details,
  };
}

/** The next charge: today's month counts until its day has passed. */
function nextDueDate(day: number, month: number | undefined, everyMonths: number) {
  const today = new Date();
  // Months are given from 1 but counted from 0 by Date: 11 becomes 10, November.
  const monthIndex = month === undefined ? today.getMonth() : month - 1;
  // Noon local time keeps the calendar day the same in UTC for offsets below twelve hours. A day
  // that the month lacks would roll into the next one; the days used here go no further than 27.
  const due = new Date(today.getFullYear(), monthIndex, day, 12);
  // The clock counts too: on the 8th at 10:00 a charge on the 8th is still due that day, at 13:00
  // it moves on. Storage, on day 15 every 3 months, moves from 15 January to 15 April. With a
  // month given, the step is 12 whatever the interval, so a yearly subscription needs its
  // baseMonthNumber. setMonth carries into the next year by itself.
  if (due < today) due.setMonth(due.getMonth() + (month === undefined ? everyMonths : 12));
  return due.toISOString();
}

/**
 * The phone system is paid from the balance and therefore has no cardId.
 */
export const createSubscriptions = (): Record<string, Subscription> =>
  byId([
    subscription({
      id: 'design-tool',
      supplierName: 'Inkwell Design',
      description: 'Team plan, 6 seats',
      cardId: 'maya-software',
      dayNumber: 8,
      amount: { value: 84, currency: 'GBP' },
    }),
    subscription({
      id: 'mailing',
      supplierName: 'Pigeon Post',
      description: 'Newsletter, 20,000 addresses',
      cardId: 'maya-software',
      dayNumber: 24,
      amount: { value: 129, currency: 'EUR' },
      userAmount: { value: 110.6, currency: 'GBP' },
      baseAmount: 110.6,
    }),
    subscription({
      id: 'storage',
      supplierName: 'Cloudshed',
      description: 'Backup storage',
      cardId: 'maya-software',
      dayNumber: 15,
      frequencyCount: 3,
      amount: { value: 45, currency: 'GBP' },
    }),
    subscription({
      id: 'domain-names',
      supplierName: 'Namewell',
      description: 'halden.example and 4 more',
      cardId: 'maya-software',
      dayNumber: 3,
      frequencyType: SubscriptionFrequencyType.yearly,
      frequencyCount: 1,
      baseMonthNumber: 11,
      amount: { value: 68, currency: 'GBP' },
    }),
    subscription({
      id: 'parking-app',
      userId: 'oliver',
      supplierName: 'Baywise Parking',
      description: 'Monthly pass',
      cardId: 'oliver-trade-fairs',
      dayNumber: 27,
      amount: { value: 39.9, currency: 'GBP' },
    }),
    subscription({
      id: 'hotel-club',
      userId: 'oliver',
      supplierName: 'Harbour Hotels',
      description: 'Business club',
      paymentSourceType: PaymentSourceType.LinkedCard,
      cardId: 'oliver-amex',
      dayNumber: 12,
      amount: { value: 25, currency: 'GBP' },
    }),
    subscription({
      id: 'phone-system',
      supplierName: 'Ringtail Telecom',
      description: 'Office phones',
      paymentSourceType: PaymentSourceType.Balance,
      dayNumber: 1,
      amount: { value: 212, currency: 'GBP' },
    }),
  ]);
