/** Builds a frozen map without a prototype, so a key like "constructor" returns undefined. */
export function lookupTable<Value>(entries: Record<string, Value>) {
  return Object.freeze(
    Object.assign(Object.create(null) as Record<string, Value | undefined>, entries),
  );
}
