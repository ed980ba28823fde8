/*
 * Names two regions by lower-case codes, so 'EU' in capitals does not match.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const Region = {
  US: 'us',
  EU: 'eu',
} as const;
export type Region = ValueOf<typeof Region>;
