const FALLBACK_ZONE = 'UTC';
/** Aliases of UTC that some JavaScript engines reject. */
const INVALID_ZONES = new Set(['Etc/GMT-0', 'Etc/GMT+0', 'Etc/GMT0']);

export function getValidTimeZone(timeZone?: string | null): string {
  return !timeZone || INVALID_ZONES.has(timeZone) ? FALLBACK_ZONE : timeZone;
}

/** The server may send a time zone that this device's `Intl` does not support. */
export function isKnownTimeZone(timeZone?: string | null): boolean {
  try {
    return Boolean(new Intl.DateTimeFormat('en-US', { timeZone: getValidTimeZone(timeZone) }));
  } catch {
    return false;
  }
}

/** Returns the zone's current short name, such as "GMT+2". An unknown zone is returned as is. */
export function getTimeZoneOffset(timeZone?: string | null): string {
  if (timeZone && !isKnownTimeZone(timeZone)) return timeZone;
  const text = new Date().toLocaleTimeString('en-US', {
    timeZone: getValidTimeZone(timeZone),
    timeZoneName: 'short',
    hour12: false,
  });
  return text.slice(text.lastIndexOf(' ') + 1);
}
