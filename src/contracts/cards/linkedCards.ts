/*
 * Names the external providers of linked cards and the card style that goes with them, currently
 * Amex alone.
 */
import type { ValueOf } from '#/contracts/ValueOf';

export const LinkedCardProvider = {
  Amex: 'amex',
} as const;
export type LinkedCardProvider = ValueOf<typeof LinkedCardProvider>;

export const LinkedCardStyle = {
  AmexVirtual: 'amex_virtual',
} as const;
export type LinkedCardStyle = ValueOf<typeof LinkedCardStyle>;
