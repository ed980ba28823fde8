/** What one unit of a currency is worth in pounds. */
const IN_POUNDS: Record<string, number> = {
  GBP: 1,
  EUR: 0.86,
  USD: 0.79,
  CHF: 0.9,
  NOK: 0.074,
  SEK: 0.076,
  DKK: 0.115,
  PLN: 0.2,
  BGN: 0.44,
};

/** The official rate from one currency to another; none where the platform knows none. */
export function fxRate(from: string, to: string): number | undefined {
  const [value, base] = [IN_POUNDS[from], IN_POUNDS[to]];
  return value && base ? Number((value / base).toFixed(4)) : undefined;
}
