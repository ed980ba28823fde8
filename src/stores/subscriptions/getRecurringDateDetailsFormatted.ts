import type { TFunction } from 'i18next';

import type { SubscriptionRecord } from '#/contracts/records/subscriptions';
import { SubscriptionFrequencyType } from '#/contracts/subscriptions/Subscriptions';
import { getMonthName } from '#/i18n/dates';

/** Returns a text such as "Every 3 months on day 15". */
export function getRecurringDateDetailsFormatted(
  t: TFunction,
  { frequencyType, frequencyCount, dayNumber, baseMonthNumber }: SubscriptionRecord,
): string {
  if (frequencyType !== SubscriptionFrequencyType.monthly) {
    const monthName = getMonthName(new Date(), baseMonthNumber || 1);
    return t('subscriptions:dueDate.yearly', { monthName, dayNumber });
  }
  return frequencyCount === 1
    ? t('subscriptions:dueDate.monthly', { dayNumber })
    : t('subscriptions:dueDate.periodOfMonths', { monthsPeriod: frequencyCount, dayNumber });
}
