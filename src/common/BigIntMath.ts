export const BigIntMath = {
  min: (a: bigint, b: bigint): bigint => (a < b ? a : b),
  max: (a: bigint, b: bigint): bigint => (a > b ? a : b),
  abs: (a: bigint): bigint => (a < 0n ? -a : a),
};
