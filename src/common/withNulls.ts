/**
 * Returns a copy as JSON that still has the nulls with which the server sent the record. The app reads
 * them as undefined, which JSON would leave out.
 */
export const withNulls = <T>(record: T): T =>
  JSON.parse(JSON.stringify(record, (_, part: unknown) => part ?? null));
