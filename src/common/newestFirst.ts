interface Dated {
  createdAt: string;
}

/** For sorting. The platform writes times so that their texts sort like them. */
export function newestFirst(a: Dated, b: Dated): number {
  if (a.createdAt === b.createdAt) return 0;
  return a.createdAt > b.createdAt ? -1 : 1;
}
