import type { ConfigType } from 'dayjs';

import dayjs from '#/i18n/dayjs';
import { resolveLocale } from '#/i18n/languages';

export { getTimeZoneOffset, getValidTimeZone } from '#/i18n/timeZones';

/** Formats the date with the pattern. Without one, returns a relative time like "2 days ago". */
export function formatDate(date: ConfigType, pattern?: string): string {
  return pattern ? dayjs(date).format(pattern) : dayjs(date).fromNow();
}

/** "January 5, 2024", with the month in the app's language. */
export function getDateFormatted(date?: ConfigType): string {
  return `${getMonthName(date)} ${dayjs(date).format('D, YYYY')}`;
}

/** The name of the numbered month (1 is January), or of the date's own month without a number. */
export function getMonthName(date: ConfigType, monthNumber?: number, pattern = 'MMMM'): string {
  const day = monthNumber ? dayjs().month(monthNumber - 1) : dayjs(date);
  return day.format(pattern);
}

/** The name of a weekday in the app's language; 0 is Monday. */
export function getLocalizedWeekdayName(
  dayIndex: number,
  weekday: 'short' | 'long' | 'narrow' = 'short',
): string {
  const aMonday = Date.UTC(2024, 0, 1);
  return new Date(aMonday + dayIndex * 24 * 60 * 60 * 1000).toLocaleDateString(resolveLocale(), {
    weekday,
    timeZone: 'UTC',
  });
}

export function isToday(date: ConfigType): boolean {
  return dayjs(date).toDate().toDateString() === new Date().toDateString();
}

export function isYesterday(date: ConfigType): boolean {
  return dayjs(date).isSame(dayjs().subtract(1, 'day'), 'day');
}

/** The default start of an out-of-office period: today at hour 8, keeping the current minutes. */
export function setDefaultStartDate(): Date {
  return dayjs().hour(8).toDate();
}

export function setDefaultEndDate(): Date {
  return dayjs(setDefaultStartDate()).add(1, 'day').toDate();
}
