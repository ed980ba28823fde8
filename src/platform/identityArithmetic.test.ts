import { randomBytes } from 'node:crypto';

import { powerOf } from './identityArithmetic';

const prime = 2n ** 521n - 1n;
const wide = 2n ** 3072n;
const randomInteger = (bytes: number) => BigInt(`0x${randomBytes(bytes).toString('hex')}`);

test.each<[string, bigint, bigint, bigint]>([
  ['zero', 0n, 5n, prime],
  ['no exponent', 5n, 0n, prime],
  ['the modulus itself', prime, 3n, prime],
  ['one less than the modulus', prime - 1n, prime, prime],
  ['a negative base', -7n, 3n, prime],
  ['a base that is far larger than the modulus', prime ** 9n + 2n, 16n, prime],
  ['a negative base that is far larger', -(prime ** 9n) - 1n, 17n, prime],
  ['an exponent with zero digits', wide - 1n, 0x10f0n, wide],
  ['a small modulus', 3n, 4n, 2n],
  ...Array.from({ length: 30 }, (_, index): [string, bigint, bigint, bigint] => [
    `random values ${index}`,
    randomInteger(400) * (index % 2 ? 1n : -1n),
    randomInteger(1 + index),
    randomInteger(1 + index * 12) + 2n,
  ]),
])('a power equals that of the plain formula: %s', (_case, base, exponent, modulus) => {
  const power = powerOf(base, exponent, modulus);
  const values = [base, exponent, modulus].map((value) => value.toString(16)).join(' ');
  expect(`${values}: ${power}`).toBe(`${values}: ${plainPowerOf(base, exponent, modulus)}`);
});

function plainPowerOf(base: bigint, exponent: bigint, modulus: bigint): bigint {
  if (exponent === 0n) return 1n;
  const half = plainPowerOf(base, exponent / 2n, modulus);
  const power = half * half * (exponent % 2n ? base : 1n);
  return ((power % modulus) + modulus) % modulus;
}
