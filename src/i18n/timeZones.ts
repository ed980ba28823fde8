const FALLBACK_ZONE = 'UTC';
/** Names of the zero offset that not every engine accepts. */
const INVALID_ZONES = new Set(['Etc/GMT-0', 'Etc/GMT+0', 'Etc/GMT0']);

export function getValidTimeZone(timeZone?: string | null): string {
  return !timeZone || INVALID_ZONES.has(timeZone) ? FALLBACK_ZONE : timeZone;
}

/** The zone's short name right now, such as "GMT+2" or "EST". */
export function getTimeZoneOffset(timeZone?: string | null): string {
  const text = new Date().toLocaleTimeString('en-US', {
    timeZone: getValidTimeZone(timeZone),
    timeZoneName: 'short',
    hour12: false,
  });
  return text.slice(text.lastIndexOf(' ') + 1);
}
