import { expenseTotal } from './expenseTotal';

test.each([
  { currency: 'EUR', fxRate: 0.86, inPounds: 86 },
  { currency: 'GBP', fxRate: undefined, inPounds: 100 },
])('100 $currency at a rate of $fxRate are £$inPounds', ({ currency, fxRate, inPounds }) => {
  const reconciliation = { totalAmount: 100, currency, fxRate, customFields2: {} };
  expect(expenseTotal({ reconciliation }).amountInBaseCurrency).toBe(inPounds);
});
