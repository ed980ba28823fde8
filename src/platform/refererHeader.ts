/** Tells an outside service on whose behalf it's asked. */
export const refererHeader = (host: string) => ({ Referer: host });
