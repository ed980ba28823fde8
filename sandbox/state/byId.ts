/** Collections are kept by id, so that a control call can change a single record of them. */
export function byId<T extends { id: string }>(records: T[]): Record<string, T> {
  return Object.fromEntries(records.map((record) => [record.id, record]));
}
