/** A copy with dates in place of these fields' texts; a field without a text is left out. */
export function reviveDates(json: object, ...fields: string[]): object {
  const copy: Record<string, unknown> = { ...json };
  for (const field of fields) {
    const text = copy[field];
    if (text) copy[field] = new Date(text as string);
    else delete copy[field];
  }
  return copy;
}
