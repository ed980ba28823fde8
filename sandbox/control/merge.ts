import { isRecord } from '../http/check';

/** Deep merge into a copy: `null` removes, lists and plain values are replaced. */
export function merge(target: unknown, changes: Record<string, unknown>): Record<string, unknown> {
  const result: Record<string, unknown> = isRecord(target) ? { ...target } : {};
  for (const [key, change] of Object.entries(changes)) {
    if (key === '__proto__') continue;
    if (change === null) delete result[key];
    else result[key] = isRecord(change) ? merge(result[key], change) : change;
  }
  return result;
}
