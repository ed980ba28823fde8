/** Compares dotted versions numerically. Returns true if either is malformed. */
export function isVersionSupported(version: string, oldest: string): boolean {
  if (![version, oldest].every((text) => /^\d+(\.\d+)*$/.test(text))) return true;
  const own = version.split('.').map(Number);
  const needed = oldest.split('.').map(Number);
  const first = needed.findIndex((number, index) => number !== (own[index] ?? 0));
  return first === -1 || (own[first] ?? 0) > (needed[first] ?? 0);
}
