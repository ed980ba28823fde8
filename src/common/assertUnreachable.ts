/** Call this in the default branch of a switch to make the compiler report unhandled cases. */
export function assertUnreachable(value: never): never {
  throw new Error(`Statement should be unreachable, value: ${String(value)}.`);
}
