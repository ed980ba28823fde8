import { TimeOfDay } from '#/common/TimeOfDay';
import type { SpendTimeLimit } from '#/contracts/records/cards';
import { isKnownTimeZone } from '#/i18n/timeZones';

const weekdays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

/**
 * Whether the current time is within the limit's days and hours, in the limit's time zone. The
 * first day's hours apply to all days.
 */
export function isWithinTimeLimit(limit?: SpendTimeLimit): boolean {
  const [first] = limit?.days ?? [];
  if (!limit || !first || !isKnownTimeZone(limit.timezone)) return false;
  // `i18n/zonedDateText` patches this call to return "YYYY-MM-DD HH:mm:ss".
  const [date = '', time = ''] = new Date()
    .toLocaleString('en-US', { timeZone: limit.timezone ?? 'UTC' })
    .split(' ');
  const weekday = weekdays[new Date(`${date}T00:00:00Z`).getUTCDay()];
  const at = (text = '') => TimeOfDay.fromISOTime(text).milliseconds();
  return (
    limit.days.some(({ dayOfWeek }) => dayOfWeek === weekday) &&
    at(time) >= at(first.rangeFrom) &&
    at(time) <= at(first.rangeTo)
  );
}
