import { CurrencySign } from '#/i18n/formatting';

const signs = new Map(Object.entries(CurrencySign));

/** Returns the currency's symbol and its position. Without a known symbol, the code is used. */
export const signOf = (currency: string) => signs.get(currency) ?? { sign: currency, front: false };

/**
 * The amount as most screens show it: "€1,234.50", "1,234.50 zł", or "1,234.50 CHF" for a currency
 * without a sign. Always two decimals, rounded from the exact value of the number.
 */
export function formatAmount(amount?: number | string | null, currency?: string | null): string {
  if (amount == null || Number.isNaN(Number(amount))) return '';
  const number = Number(amount)
    .toFixed(2)
    .replace(/\B(?=(\d{3})+\.)/g, ',');
  if (!currency) return number;
  const { sign, front } = signOf(currency);
  return front ? `${sign}${number}` : `${number} ${sign}`;
}
