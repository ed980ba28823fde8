/** An amount in ten-thousandths of the currency unit, as text: 12.5 is "125000". */
export function numberToMyriadths(amount: number): string {
  // From 1e21 up, toFixed returns exponent notation. Numbers that large are always integers.
  const myriadths =
    Math.abs(amount) < 1e21 ? BigInt(amount.toFixed(4).replace('.', '')) : BigInt(amount) * 10_000n;
  return myriadths.toString();
}

/** Converts ten-thousandths back to an amount. Returns NaN if the string is not numeric. */
export function myriadthsToAmount(text: string): number {
  // The exponent shifts the point without the rounding error of a division.
  return Number(`${text}e-4`);
}

/** Whether the value is a string in exactly the format that `numberToMyriadths` returns. */
export function isValidAmountInMyriadths(value: unknown): value is string {
  if (typeof value !== 'string') return false;
  const amount = myriadthsToAmount(value);
  return Number.isFinite(amount) && numberToMyriadths(amount) === value;
}

export function isValidNonNegativeAmountInMyriadths(value: unknown): value is string {
  return isValidAmountInMyriadths(value) && Number(value) >= 0;
}
