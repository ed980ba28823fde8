import type { TripDay, TripStop } from '#/contracts/records/perDiem';
import type { Wire } from '#/contracts/Wire';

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
    days.push({ date: midnight(day, zone), timezone: zone, city, countryCode, selectedRules: [] });
  }
  return days;
}

// Sweden writes dates as ISO 8601 does.
const dayOf = (instant: string, timeZone: string) =>
  new Date(instant).toLocaleDateString('sv', { timeZone });
const nextDay = (day: string) =>
  new Date(Date.parse(day) + 24 * 60 * 60_000).toISOString().slice(0, 10);

/** When the day begins in the zone. */
function midnight(day: string, timeZone: string) {
  const inUtc = new Date(day);
  const clock = inUtc.toLocaleString('sv', { timeZone });
  const offset = Date.parse(`${clock}Z`) - inUtc.getTime();
  return new Date(inUtc.getTime() - offset).toISOString();
}
