import type { SubscriptionRecord } from '#/contracts/records/subscriptions';
import i18n from '#/i18n/i18n';
import { getRecurringDateDetailsFormatted } from '#/stores/subscriptions/getRecurringDateDetailsFormatted';
import {
  getMonthlySubscriptions,
  getTotalMonthlySubscriptionsAmount,
  getUpcomingPayments,
} from '#/stores/subscriptions/monthlySubscriptions';

afterEach(() => jest.useRealTimers());

function subscription(due: string, details: Partial<SubscriptionRecord> = {}) {
  const nextDueDate = new Date(`${due}T12:00`);
  return {
    frequencyType: 'monthly',
    frequencyCount: 1,
    dayNumber: nextDueDate.getDate(),
    nextDueDate,
    amount: { value: 5, currency: 'EUR' },
    ...details,
  } as SubscriptionRecord;
}

const yearly = { frequencyType: 'yearly' } as const;

test.each([
  ['2026-03-10', 'due today', subscription('2026-03-10'), 'upcoming'],
  ['2026-03-10', 'not yet moved on', subscription('2026-03-09'), 'neither'],
  ['2027-01-15', 'charged this month', subscription('2027-02-03'), 'charged'],
  ['2027-01-15', 'every 2 months', subscription('2027-02-03', { frequencyCount: 2 }), 'neither'],
  ['2026-12-28', 'across the year', subscription('2027-01-20'), 'charged'],
  ['2026-03-10', 'charged this year', subscription('2027-03-05', yearly), 'charged'],
  ['2026-03-10', 'due next year', subscription('2027-03-20', yearly), 'upcoming'],
  ['2026-06-30', 'a month too short', subscription('2026-07-31'), 'charged'],
])('on %s a subscription %s', (today, _, record, expected) => {
  jest.useFakeTimers({ now: new Date(`${today}T15:00`) });
  const isUpcoming = getUpcomingPayments([record]).length > 0;
  const isThisMonth = getMonthlySubscriptions([record]).length > 0;
  expect({ isUpcoming, isThisMonth }).toEqual({
    isUpcoming: expected === 'upcoming',
    isThisMonth: expected !== 'neither',
  });
});

test('totals take what the card is charged, and each subscription once', () => {
  jest.useFakeTimers({ now: new Date('2026-03-10T15:00') });
  const inPounds = { userAmount: { value: 10, currency: 'GBP' } };
  const records = [
    subscription('2026-03-20', { ...inPounds, ...yearly }),
    subscription('2026-03-12'),
  ];
  expect(getTotalMonthlySubscriptionsAmount(records)).toBe(15);
});

test.each([
  [{}, 'Monthly on day 15'],
  [{ frequencyCount: 3 }, 'Every 3 months on day 15'],
  [{ ...yearly, baseMonthNumber: 1 }, 'Annually on January 15'],
  [{ ...yearly, baseMonthNumber: 12 }, 'Annually on December 15'],
  [{ ...yearly, baseMonthNumber: undefined }, 'Annually on January 15'],
])('%j recurs "%s"', (details, expected) => {
  const record = subscription('2026-03-15', details);
  expect(getRecurringDateDetailsFormatted(i18n.t, record)).toBe(expected);
});
