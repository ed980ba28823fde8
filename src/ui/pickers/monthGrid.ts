/** The days of a month in weeks from Monday to Sunday; places outside the month are empty. */
export function monthGrid(month: Date): (Date | undefined)[][] {
  const year = month.getFullYear();
  const index = month.getMonth();
  const lead = (new Date(year, index, 1).getDay() + 6) % 7;
  const length = new Date(year, index + 1, 0).getDate();
  const weeks = Math.ceil((lead + length) / 7);
  return Array.from({ length: weeks }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const day = week * 7 + weekday - lead + 1;
      return day < 1 || day > length ? undefined : new Date(year, index, day);
    }),
  );
}

/** Adds months to a date. If the target month is too short, the result is its last day. */
export function addMonths(date: Date, count: number): Date {
  const result = new Date(date);
  result.setDate(1);
  result.setMonth(result.getMonth() + count);
  const length = new Date(result.getFullYear(), result.getMonth() + 1, 0).getDate();
  result.setDate(Math.min(date.getDate(), length));
  return result;
}

/** Returns the calendar day of `day` combined with the time of day of `date`. */
export function onDay(date: Date, day: Date): Date {
  const result = new Date(date);
  result.setFullYear(day.getFullYear(), day.getMonth(), day.getDate());
  return result;
}
