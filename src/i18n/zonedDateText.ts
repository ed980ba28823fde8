import { getValidTimeZone } from '#/i18n/timeZones';

const platformToLocaleString = Date.prototype.toLocaleString;
const formats = new Map<string, Intl.DateTimeFormat>();

/**
 * Engines disagree on how `toLocaleString('en-US', { timeZone })` reads, and time-zone arithmetic
 * parses that text back into a date. This call, and no other, always gives "YYYY-MM-DD HH:mm:ss".
 */
Date.prototype.toLocaleString = function (
  this: Date,
  locales?: Intl.LocalesArgument,
  options?: Intl.DateTimeFormatOptions,
) {
  const asksForZoneOnly =
    locales === 'en-US' && options && Object.keys(options).join() === 'timeZone';
  return asksForZoneOnly && !Number.isNaN(this.getTime())
    ? wallClock(this, getValidTimeZone(options.timeZone))
    : platformToLocaleString.call(this, locales, options);
};

function wallClock(date: Date, timeZone: string) {
  const text = zoneFormat(timeZone).format(date);
  // The phones' engine can't hand out the parts, but in American English their order is certain.
  const [month, day, year, hour, minute, second] = text.match(/\d+/g) ?? [];
  return `${year}-${month}-${day} ${hour}:${minute}:${second}`;
}

function zoneFormat(timeZone: string) {
  let format = formats.get(timeZone);
  if (!format) {
    format = new Intl.DateTimeFormat('en-US', {
      timeZone,
      hourCycle: 'h23',
      year: 'numeric',
      month: '2-digit',
      day: '2-digit',
      hour: '2-digit',
      minute: '2-digit',
      second: '2-digit',
    });
    formats.set(timeZone, format);
  }
  return format;
}
