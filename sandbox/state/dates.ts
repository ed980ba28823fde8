const MINUTE = 60_000;

/**
 * The company's past and future move along with the day on which the sandbox is looked at. Days are
 * those of this machine, as the phone beside it has them.
 */
export const daysFromNow = (days: number) => {
  const date = new Date();
  date.setDate(date.getDate() + days);
  return date.toISOString();
};
export const daysAgo = (days: number) => daysFromNow(-days);
export const minutesFromNow = (minutes: number) =>
  new Date(Date.now() + minutes * MINUTE).toISOString();

/** A past day at a time of day ("09:30"), so that one day's records keep their order. */
export const dayAt = (days: number, time: string) => {
  const date = new Date(daysAgo(days));
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  date.setHours(hours, minutes, 0, 0);
  return date.toISOString();
};

/** The month in which a new card expires, as cards print it: "09/29". */
export const cardExpiry = () => daysFromNow(1000).replace(/^..(..)-(..).*/, '$2/$1');

/** So long ago, but still today: right after midnight it's less. */
export const earlierToday = (minutes: number) => {
  const [then, midnight] = [minutesFromNow(-minutes), dayAt(0, '00:00')];
  return then > midnight ? then : midnight;
};
