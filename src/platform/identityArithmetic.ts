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

function powerOf(base: bigint, exponent: bigint, modulus: bigint): bigint {
  let result = 1n;
  let square = ((base % modulus) + modulus) % modulus;
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * square) % modulus;
    square = (square * square) % modulus;
  }
  return result;
}
