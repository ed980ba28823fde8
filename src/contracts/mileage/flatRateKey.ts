/** The key of the flat rate in a table of mileage rates. */
export const FLAT_RATE_KEY = '0';
