import dayjs from 'dayjs';
import timezone from 'dayjs/plugin/timezone';
import utc from 'dayjs/plugin/utc';

import type { TripDay, TripStop } from '#/contracts/records/perDiem';
import type { Wire } from '#/contracts/Wire';

dayjs.extend(utc);
dayjs.extend(timezone);

/**
 * The days of a trip, each with the place where it was spent: where the traveller was in the
 * evening, and on the last day where they came from.
 */
export function tripDays(stops: Wire<TripStop>[]): Wire<TripDay>[] {
  const [first, last] = [stops[0], stops.at(-1)];
  if (!first || !last) return [];
  const lastDay = dayOf(last.date, last.timezone);
  const days: Wire<TripDay>[] = [];
  for (let day = dayOf(first.date, first.timezone); day <= lastDay; day = nextDay(day)) {
    const reached = stops
      .slice(0, -1)
      .filter((stop) => dayOf(stop.date, stop.timezone) <= day)
      .at(-1);
    const { city, countryCode, timezone: zone } = reached ?? first;
    const date = dayjs.tz(day, zone).toISOString();
    days.push({ date, timezone: zone, city, countryCode, selectedRules: [] });
  }
  return days;
}

const dayOf = (instant: string, zone: string) => dayjs(instant).tz(zone).format('YYYY-MM-DD');
const nextDay = (day: string) => dayjs.utc(day).add(1, 'day').format('YYYY-MM-DD');
