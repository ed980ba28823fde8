/*
 * Finds the rule for a provider and currency that arrive as unchecked strings, in a table keyed by
 * provider, then currency.
 */
import { hasValue } from '#/common/collections';
import { Currency } from '#/contracts/general/currencies';
import { Provider } from '#/contracts/payments/providers';

export const PROVIDERS: ReadonlySet<Provider> = new Set(Object.values(Provider));
export const CURRENCIES: ReadonlySet<Currency> = new Set(Object.values(Currency));

export interface ProviderAndCurrency {
  provider: string | null | undefined;
  currency: string | null | undefined;
}

export type CurrencyRules<Rule> = Readonly<Partial<Record<Currency, Rule>>>;
export type ProviderRules<Rule> = Readonly<Record<Provider, CurrencyRules<Rule>>>;

export function findRule<Rule>(
  rules: ProviderRules<Rule>,
  { provider, currency }: ProviderAndCurrency,
): Rule | undefined {
  // Must come before the lookup: an unknown provider has no inner table, and reading a currency
  // from undefined would throw.
  if (!hasValue(PROVIDERS, provider) || !hasValue(CURRENCIES, currency)) return undefined;
  return rules[provider][currency];
}
