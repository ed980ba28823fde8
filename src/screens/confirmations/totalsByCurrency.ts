interface Money {
  amount: number;
  currency: string;
}

export interface CurrencyTotal {
  currency: string;
  count: number;
  total: number;
}

/** Sums the payments per currency, in the order in which the currencies first occur. */
export function totalsByCurrency(payments: readonly Money[]): CurrencyTotal[] {
  const totals = new Map<string, CurrencyTotal>();
  for (const { currency, amount } of payments) {
    const { count, total } = totals.get(currency) ?? { count: 0, total: 0 };
    totals.set(currency, { currency, count: count + 1, total: total + amount });
  }
  return [...totals.values()];
}
