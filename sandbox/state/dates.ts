const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

/** The company's past and future move along with the day on which the sandbox is looked at. */
export const daysFromNow = (days: number) => new Date(Date.now() + days * DAY).toISOString();
export const daysAgo = (days: number) => daysFromNow(-days);
export const minutesFromNow = (minutes: number) =>
  new Date(Date.now() + minutes * MINUTE).toISOString();

/** A past day at a time of day ("09:30", UTC), so that one day's records keep their order. */
export const dayAt = (days: number, time: string) =>
  `${daysAgo(days).slice(0, 10)}T${time}:00.000Z`;
