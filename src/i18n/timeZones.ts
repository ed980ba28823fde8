const FALLBACK_ZONE = 'UTC';
/** Names of the zero offset that not every engine accepts. */
const INVALID_ZONES = new Set(['Etc/GMT-0', 'Etc/GMT+0', 'Etc/GMT0']);

export function getValidTimeZone(timeZone?: string | null): string {
  return !timeZone || INVALID_ZONES.has(timeZone) ? FALLBACK_ZONE : timeZone;
}

/** The platform may know zones that the phone doesn't. */
export function isKnownTimeZone(timeZone?: string | null): boolean {
  try {
    return Boolean(new Intl.DateTimeFormat('en-US', { timeZone: getValidTimeZone(timeZone) }));
  } catch {
    return false;
  }
}

/** The zone's short name right now, such as "GMT+2" or "EST". One that isn't known keeps its own. */
export function getTimeZoneOffset(timeZone?: string | null): string {
  if (timeZone && !isKnownTimeZone(timeZone)) return timeZone;
  const text = new Date().toLocaleTimeString('en-US', {
    timeZone: getValidTimeZone(timeZone),
    timeZoneName: 'short',
    hour12: false,
  });
  return text.slice(text.lastIndexOf(' ') + 1);
}
