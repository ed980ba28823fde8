/** Closes a choice over every member of an enumeration: the compiler then finds a missing one. */
export function assertUnreachable(value: never): never {
  throw new Error(`Statement should be unreachable, value: ${String(value)}.`);
}
