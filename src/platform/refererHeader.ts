/** Builds the Referer header by which an external service identifies the caller. */
export const refererHeader = (host: string) => ({ Referer: host });
