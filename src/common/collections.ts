export function hasValue<T>(set: ReadonlySet<T>, value: unknown): value is T {
  return (set as ReadonlySet<unknown>).has(value);
}

/** Splits a list into the elements that match the predicate and those that don't. */
export function partition<T>(list: readonly T[], predicate: (element: T) => boolean): [T[], T[]] {
  const matching: T[] = [];
  const others: T[] = [];
  for (const element of list) (predicate(element) ? matching : others).push(element);
  return [matching, others];
}
