/** The number that a whole text stands for, with a comma or a point before the decimals. */
export function parseAmount(text: string): number | undefined {
  const number = text.trim().replace(',', '.');
  return /^[-+]?(\d+\.?\d*|\.\d+)(e[-+]?\d+)?$/i.test(number) ? Number(number) : undefined;
}
