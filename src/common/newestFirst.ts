interface Dated {
  createdAt: string;
}

/** A sort comparator. The server's ISO timestamps sort chronologically as plain strings. */
export function newestFirst(a: Dated, b: Dated): number {
  if (a.createdAt === b.createdAt) return 0;
  return a.createdAt > b.createdAt ? -1 : 1;
}
