import type { TripStop } from '#/contracts/records/perDiem';
import type { Wire } from '#/contracts/Wire';
import { formatDate } from '#/i18n/dates';
import { addTimezoneOffset } from '#/stores/perDiem/perDiemDates';

export interface TripStopRow {
  start: string;
  /** The times at this stop and at the next one. The last stop has none. */
  routeData?: string;
}

export function getPerDiemStops(
  stops: readonly (TripStop | Wire<TripStop>)[],
  dateTimeFormat = 'MMM DD, YYYY hh:mm A',
): TripStopRow[] {
  const times = stops.map(({ date, timezone }) =>
    formatDate(addTimezoneOffset(date, timezone), dateTimeFormat),
  );
  return stops.map(({ addressLabel }, index) => {
    const next = times[index + 1];
    return next
      ? { start: addressLabel, routeData: `${times[index]} ∙ ${next}` }
      : { start: addressLabel };
  });
}
