/** An amount in ten-thousandths of the currency unit, as text: 12.5 is "125000". */
export function numberToMyriadths(amount: number): string {
  // toFixed has no plain decimal form from 1e21 on; such numbers are whole.
  const myriadths =
    Math.abs(amount) < 1e21 ? BigInt(amount.toFixed(4).replace('.', '')) : BigInt(amount) * 10_000n;
  return myriadths.toString();
}

/** Not a number when the text holds no whole number of myriadths. */
export function myriadthsToAmount(text: string): number {
  // The exponent shifts the point without the rounding error of a division.
  return Number(`${text}e-4`);
}

/** Whether the value is a text exactly as `numberToMyriadths` writes it. */
export function isValidAmountInMyriadths(value: unknown): value is string {
  if (typeof value !== 'string') return false;
  const amount = myriadthsToAmount(value);
  return Number.isFinite(amount) && numberToMyriadths(amount) === value;
}

export function isValidNonNegativeAmountInMyriadths(value: unknown): value is string {
  return isValidAmountInMyriadths(value) && Number(value) >= 0;
}
