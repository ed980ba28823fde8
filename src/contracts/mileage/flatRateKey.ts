/** The key under which a flat rate stands in a table of rates. */
export const FLAT_RATE_KEY = '0';
