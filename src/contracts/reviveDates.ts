/** Returns a copy with the given fields parsed into Dates. Those that are empty are omitted. */
export function reviveDates(json: object, ...fields: string[]): object {
  const copy: Record<string, unknown> = { ...json };
  for (const field of fields) {
    const text = copy[field];
    if (text) copy[field] = new Date(text as string);
    else delete copy[field];
  }
  return copy;
}
