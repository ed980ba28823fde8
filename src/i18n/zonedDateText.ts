import { getValidTimeZone } from '#/i18n/timeZones';

const platformToLocaleString = Date.prototype.toLocaleString;
const formats = new Map<string, Intl.DateTimeFormat>();

/**
 * Time zone calculations parse the output of `toLocaleString('en-US', { timeZone })` back into a
 * date, but that output differs between engines. This patch makes exactly that call return
 * "YYYY-MM-DD HH:mm:ss", and leaves all other calls unchanged.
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
  // We can't rely on `formatToParts` in Hermes, but the en-US format has a fixed field order.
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
