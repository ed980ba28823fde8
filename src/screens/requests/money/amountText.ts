/**
 * What of a typed text an amount keeps: the digits up to two decimals. It can't begin with a zero,
 * so that nobody asks for less than 1.
 */
export function readTypedAmount(text: string): string {
  const [amount = ''] = text.replace(',', '.').match(/\d+\.?\d{0,2}/) ?? [];
  return amount.startsWith('0') ? '' : amount;
}

/** "12." and "12.5" end up as "12.00" and "12.50". */
export const completeAmount = (amount: string) => Number(amount).toFixed(2);
