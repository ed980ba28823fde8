import 'react-native-get-random-values';

import * as library from 'amazon-cognito-identity-js';

interface LibraryInteger {
  toString(radix: number): string;
}

type LibraryIntegerClass = {
  new (digits: string, radix: number): LibraryInteger;
  prototype: {
    modPow(
      exponent: LibraryInteger,
      modulus: LibraryInteger,
      callback: (error: null, result: LibraryInteger) => void,
    ): void;
  };
};

/** The library exports these classes but has no type declarations for them. */
const { AuthenticationHelper, WordArray } = library as unknown as {
  AuthenticationHelper: new (poolName: string) => { N: LibraryInteger; getLargeAValue(): void };
  WordArray: new (words: number[], byteCount: number) => { random(byteCount: number): object };
};

/** This subclass skips the expensive calculation that the helper's constructor would start. */
class IdleHelper extends AuthenticationHelper {
  override getLargeAValue() {}
}

/**
 * The identity library's SRP arithmetic blocks a phone for seconds, and on phones it takes random
 * numbers from its own native module. This replaces them with BigInt and `crypto.getRandomValues`.
 */
export function speedUpPasswordProof() {
  WordArray.prototype.random = (byteCount: number) => {
    const words = new Int32Array(Math.ceil(byteCount / 4));
    crypto.getRandomValues(words);
    return new WordArray([...words], byteCount);
  };

  const { N: sample } = new IdleHelper('any');
  const Integer = sample.constructor as unknown as LibraryIntegerClass;
  Integer.prototype.modPow = function (this: LibraryInteger, exponent, modulus, callback) {
    const result = powerOf(bigIntOf(this), bigIntOf(exponent), bigIntOf(modulus));
    callback(null, new Integer(result.toString(16), 16));
  };
}

function bigIntOf(value: LibraryInteger): bigint {
  const digits = value.toString(16);
  return digits.startsWith('-') ? -BigInt(`0x${digits.slice(1)}`) : BigInt(`0x${digits}`);
}

/** Raises to a power by a modulus, taking one hexadecimal digit of the exponent at a time. */
export function powerOf(base: bigint, exponent: bigint, modulus: bigint): bigint {
  const reduce = remainderBy(modulus);
  const powers = new Map<string, bigint>();
  let power = 1n;
  for (const digit of '123456789abcdef') {
    power = reduce(power * base);
    powers.set(digit, power);
  }
  let result = 1n;
  for (const digit of exponent.toString(16)) {
    for (let bit = 0; bit < 4; bit += 1) result = reduce(result * result);
    const factor = powers.get(digit);
    if (factor !== undefined) result = reduce(result * factor);
  }
  return result;
}

/**
 * Phones need 150 times longer for `%` than for a multiplication. With the modulus inverted once,
 * two multiplications and a shift give the quotient, which may be slightly too small.
 */
function remainderBy(modulus: bigint) {
  const precision = BigInt(8 * modulus.toString(16).length + 64);
  const inverse = (1n << precision) / modulus;
  return (value: bigint) => {
    let rest = value;
    while (rest < 0n || rest >= modulus) {
      rest -= ((rest * inverse) >> precision || 1n) * modulus;
    }
    return rest;
  };
}
