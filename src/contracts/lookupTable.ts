/** A table asked with any text: it answers for its own keys alone, not for "constructor". */
export function lookupTable<Value>(entries: Record<string, Value>) {
  return Object.freeze(
    Object.assign(Object.create(null) as Record<string, Value | undefined>, entries),
  );
}
